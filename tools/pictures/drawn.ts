/** A symbol that no installed icon set has. It is drawn on a grid of 256 × 256 points. */
export interface DrawnSymbol {
  /** Path of the lines, which have round ends. */
  line: string
  /** Path of the area that is filled with the soft second colour. */
  tone?: string
  /** Path of the area that is filled with the colour of the lines. */
  solid?: string
}

/**
 * Builds the outline of a rectangle with rounded corners from its top left corner, its size and
 * the corner radius. The start is the only absolute point; from there the path runs clockwise in
 * relative steps, edge then quarter arc, four times. box(48, 48, 160, 160, 4) starts at 52 48,
 * goes right by 152 to 204 48, and the first arc ends at 208 52. The radius may be at most half of
 * the shorter side: beyond that, w - 2 * r or h - 2 * r turns negative and the edges run backwards
 * across the shape.
 */
const box = (x: number, y: number, w: number, h: number, r: number) =>
  `M${x + r} ${y}h${w - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${h - 2 * r}a${r} ${r} 0 0 1 ${-r} ${r}h${2 * r - w}a${r} ${r} 0 0 1 ${-r} ${-r}v${2 * r - h}a${r} ${r} 0 0 1 ${r} ${-r}z`
/**
 * Builds a circle from its centre and radius. It takes two half arcs, because SVG leaves out an
 * arc whose end is the same as its start, so one arc can't go all the way round. round(128, 192,
 * 14) starts at the left side, 114 192, reaches 142 192 by way of the bottom and returns over the
 * top.
 */
const round = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`

/**
 * Draws three equal blades around a centre, by repeating one shape at 0, 120 and 240 degrees. For
 * bladed(128, 128, 70) the first blade leaves 128 128, is pulled towards 144.3 67.1, has its tip
 * at 193.8 104.1, and comes back by way of 190.0 138.9. Each blade is a closed path of its own, so
 * the three strings can simply be joined.
 */
const bladed = (x: number, y: number, r: number) =>
  [0, 120, 240]
    .map((angle) => {
      // Gives the point at distance d from the centre, in a direction of a degrees counted from
      // the blade's own angle. As y grows downwards in SVG, a larger angle turns clockwise on the
      // screen, and the tip at -20 lies above the blade's axis.
      const turn = (a: number, d: number) => {
        // The angles are kept in degrees up to here, but Math.cos and Math.sin expect radians: 120
        // - 20 = 100 degrees becomes about 1.745.
        const rad = ((angle + a) * Math.PI) / 180
        // One decimal is plenty on a grid of 256 points and keeps digits such as 193.7784 out of
        // the path. The result is an "x y" pair that fits straight into a path command.
        return `${(x + Math.cos(rad) * d).toFixed(1)} ${(y + Math.sin(rad) * d).toFixed(1)}`
      }
      // Two quadratic curves, from the centre to the tip and back. Their control points lie at 0.9
      // of the radius but at unequal angles from the tip, 55 degrees on one side and 30 on the
      // other. That difference makes the blade lean in one direction; with equal angles it would
      // be a symmetrical petal without any sense of turning.
      return `M${x} ${y}Q${turn(-75, r * 0.9)} ${turn(-20, r)}Q${turn(10, r * 0.9)} ${x} ${y}Z`
    })
    .join('')

/**
 * Joins plain rectangles into one path, each a closed part of its own: [54, 98, 38, 12] becomes
 * M54 98h38v12h-38z. The bars of letter() overlap where strokes meet. With positive sizes they run
 * in the same direction, so SVG's default nonzero fill rule keeps the overlaps filled; the evenodd
 * rule would turn them into holes. In emergencyButton the letters are 38 wide and start at 54, 109
 * and 164, which leaves gaps of 17 and centres the row, 54 to 202, on 128.
 */
const bars = (...all: [x: number, y: number, w: number, h: number][]) =>
  all.map(([x, y, w, h]) => `M${x} ${y}h${w}v${h}h${-w}z`).join('')
/** Letter S or O made of bars, as these symbols can't contain text. */
const letter = (x: number, isS: boolean) =>
  bars([x, 98, 38, 12], [x, 146, 38, 12]) +
  (isS
    ? bars([x, 122, 38, 12], [x, 98, 12, 36], [x + 26, 122, 12, 36])
    : bars([x, 98, 12, 60], [x + 26, 98, 12, 60]))

/**
 * Horizontal line at y 48 from which the curtains and the blind hang; their fabric starts at the
 * same height, so both must move together. What follows it in a path has to begin with an M, or
 * the line would run on from 228 48.
 */
const rail = 'M28 48H228'
/**
 * Square frame from 48 to 208 in both directions. The line M128 48V208 that magnetCurtainSensor
 * adds splits it into two equal halves. Inside this module the name hides the browser's global
 * object.
 */
const window = box(48, 48, 160, 160, 4)

/**
 * Other modules name these symbols by key with a prefix, for example 'own:curtain'. Those names
 * are plain strings, so the compiler doesn't notice when a key is renamed here and not there. An
 * outline that is also filled is written twice, once in tone and once in line, as with the box of
 * airConditioner; change its numbers in both. Related symbols are told apart by position:
 * doorSensor has a gap of 24 between its parts, from 124 to 148, while doorSensorOpen has one of
 * 100, from 92 to 192, with two dots in it.
 */
export const drawn: Record<string, DrawnSymbol> = {
  // Window coverings
  curtain: {
    tone: 'M48 48H104Q100 140 48 184ZM208 48H152Q156 140 208 184Z',
    line: `${rail}M48 48V208M208 48V208M104 48Q100 140 48 184M152 48Q156 140 208 184`,
  },
  curtainClosed: {
    tone: 'M48 48H208V208H48Z',
    line: `${rail}M48 48V208H208V48M128 48V208M88 48V208M168 48V208`,
  },
  blind: {
    tone: 'M52 48H204V140H52Z',
    line: `${rail}M52 48V140H204V48M52 94H204M128 140V176`,
    solid: round(128, 192, 14),
  },
  curtainLeft: {
    tone: 'M48 48H112V208H48Z',
    line: `${rail}M48 48V208H112V48M80 48V208M208 48V208M192 128H144M160 108L140 128L160 148`,
  },
  curtainRight: {
    tone: 'M144 48H208V208H144Z',
    line: `${rail}M208 48V208H144V48M176 48V208M48 48V208M64 128H112M96 108L116 128L96 148`,
  },
  curtainMiddle: {
    tone: 'M44 48H88V208H44ZM168 48H212V208H168Z',
    line: `${rail}M44 48V208H88V48M212 48V208H168V48M112 128H144M120 112L108 128L120 144M136 112L148 128L136 144`,
  },
  curtainTop: {
    tone: 'M48 48H208V116H48Z',
    line: `${rail}M48 48V116H208V48M48 82H208M48 116V208M208 116V208M128 144V200M108 182L128 202L148 182`,
  },
  // Climate
  airConditioner: {
    tone: box(24, 56, 208, 88, 20),
    line: `${box(24, 56, 208, 88, 20)}M56 112H200M80 176Q64 192 80 212M128 176V212M176 176Q192 192 176 212`,
  },
  floorHeating: {
    tone: 'M32 168H224L240 216H16Z',
    line: 'M32 168H224L240 216H16ZM80 136Q64 116 80 96T80 52M128 136Q112 116 128 96T128 52M176 136Q160 116 176 96T176 52',
  },
  thermostat: {
    tone: round(128, 128, 92),
    line: `${round(128, 128, 92)}M76 164A60 60 0 1 1 180 164M128 128L156 100`,
    solid: round(128, 128, 13),
  },
  /** Two arrows: fresh air comes in, used air goes out. */
  ventilation: {
    tone: box(32, 32, 192, 192, 36),
    line: `${box(32, 32, 192, 192, 36)}M76 100H176M148 72L176 100L148 128M180 160H80M108 132L80 160L108 188`,
  },
  sweepingAir: {
    tone: box(32, 40, 192, 96, 16),
    line: `${box(32, 40, 192, 96, 16)}M64 72H192M64 104H192M72 168Q92 152 112 168T152 168T192 168M72 208Q92 192 112 208T152 208T192 208`,
  },
  exhaustFan: {
    tone: box(32, 32, 192, 192, 32),
    line: `${box(32, 32, 192, 192, 32)}${bladed(128, 128, 70)}`,
    solid: round(128, 128, 11),
  },
  purifier: {
    tone: box(60, 24, 136, 208, 28),
    line: `${box(60, 24, 136, 208, 28)}M92 64H164M92 136H164M92 164H164M92 192H164`,
    solid: round(128, 100, 10),
  },
  waterHeater: {
    tone: box(56, 24, 144, 160, 40),
    line: `${box(56, 24, 144, 160, 40)}M96 184V224M160 184V224M128 132Q100 116 124 76Q154 104 144 124Q140 132 128 132`,
  },
  rangeHood: {
    tone: 'M100 32H156V88L224 144H32L100 88Z',
    line: 'M100 32H156V88L224 144V172H32V144L100 88ZM32 144H224M80 200V220M128 200V220M176 200V220',
  },
  // Water and power
  pump: {
    tone: round(112, 144, 68),
    line: `${round(112, 144, 68)}M112 76H216V44M40 212H184M216 76V112M112 144L144 112`,
    solid: round(112, 144, 12),
  },
  kettle: {
    tone: 'M72 88H168L188 208H52Z',
    line: 'M72 88H168L188 208H52ZM72 88L48 72M96 88Q96 60 120 60T144 88M168 100Q220 92 216 140T180 180M120 60V44',
  },
  valve: {
    tone: 'M32 132H224V188H32Z',
    line: 'M32 120V200M224 120V200M32 136H224V184H32ZM128 136V72M76 72H180M96 48H160',
  },
  breaker: {
    tone: box(68, 24, 120, 208, 16),
    line: `${box(68, 24, 120, 208, 16)}${box(100, 88, 56, 80, 10)}M112 112H144M104 56H152M104 200H152`,
  },
  socket: {
    tone: box(32, 32, 192, 192, 44),
    line: `${box(32, 32, 192, 192, 44)}M96 88V120M160 88V120M128 152V180`,
  },
  switchPanel: {
    tone: box(32, 32, 192, 192, 40),
    line: `${box(32, 32, 192, 192, 40)}M128 32V224M72 176H88M168 176H184`,
  },
  switchOne: {
    tone: box(32, 32, 192, 192, 40),
    line: `${box(32, 32, 192, 192, 40)}${box(88, 72, 80, 112, 16)}M120 160H136`,
  },
  keyCard: {
    tone: box(44, 24, 168, 208, 24),
    line: `${box(44, 24, 168, 208, 24)}M76 128H180M92 128V60H164V128`,
    solid: round(128, 172, 12),
  },
  keySlot: {
    tone: box(44, 24, 168, 208, 24),
    line: `${box(44, 24, 168, 208, 24)}M76 128H180`,
    solid: round(128, 172, 12),
  },
  // Doors and safety
  doorLock: {
    tone: box(76, 24, 104, 208, 28),
    line: `${box(76, 24, 104, 208, 28)}M128 148H216V172M108 64H148M108 92H148`,
    solid: round(128, 148, 17),
  },
  doorSensor: {
    tone: box(52, 40, 72, 176, 16),
    line: `${box(52, 40, 72, 176, 16)}${box(148, 84, 44, 88, 12)}M88 72V96`,
  },
  doorSensorOpen: {
    tone: box(20, 40, 72, 176, 16),
    line: `${box(20, 40, 72, 176, 16)}${box(192, 84, 44, 88, 12)}M56 72V96`,
    solid: `${round(122, 128, 8)}${round(160, 128, 8)}`,
  },
  doorAjar: {
    tone: 'M68 36L156 60V216H68Z',
    line: 'M32 216H224M68 216V36H192V216M68 36L156 60V216',
    solid: round(132, 140, 11),
  },
  motionSensor: {
    tone: 'M72 128A56 56 0 0 1 184 128V152Q184 176 160 176H96Q72 176 72 152Z',
    line: 'M72 128A56 56 0 0 1 184 128V152Q184 176 160 176H96Q72 176 72 152ZM72 136H184M104 176V208H152V176M36 96Q52 48 96 32M220 96Q204 48 160 32',
  },
  /** Ceiling sensor with smoke rising towards it. */
  smokeSensor: {
    tone: 'M44 32H212V60Q212 96 176 96H80Q44 96 44 60Z',
    line: 'M20 32H236M44 32V60Q44 96 80 96H176Q212 96 212 60V32M84 224Q64 204 84 180T84 136M128 224Q108 204 128 180T128 136M172 224Q152 204 172 180T172 136',
    solid: round(128, 64, 11),
  },
  gasSensor: {
    tone: box(40, 40, 176, 176, 48),
    line: `${box(40, 40, 176, 176, 48)}M128 184C96 184 88 156 104 132C112 120 116 108 112 88C148 104 172 128 164 156C160 174 146 184 128 184`,
  },
  leakSensor: {
    tone: 'M128 32C164 76 176 96 176 120A48 48 0 0 1 80 120C80 96 92 76 128 32Z',
    line: 'M128 32C164 76 176 96 176 120A48 48 0 0 1 80 120C80 96 92 76 128 32ZM32 204Q56 188 80 204T128 204T176 204T224 204',
  },
  emergencyButton: {
    tone: round(128, 128, 100),
    line: round(128, 128, 100),
    solid: letter(54, true) + letter(109, false) + letter(164, true),
  },
  siren: {
    tone: 'M72 176V116A56 56 0 0 1 184 116V176Z',
    line: 'M72 176V116A56 56 0 0 1 184 116V176ZM48 176H208V212H48ZM128 24V16M44 48L38 40M212 48L218 40M24 108H16M232 108H240',
  },
  doorbell: {
    tone: box(76, 24, 104, 208, 40),
    line: `${box(76, 24, 104, 208, 40)}${round(128, 168, 26)}M108 64H148`,
    solid: round(128, 96, 10),
  },
  presence: {
    tone: 'M72 216Q72 148 128 148T184 216Z',
    line: `${round(128, 96, 34)}M72 216Q72 148 128 148T184 216M40 72Q20 112 40 152M216 72Q236 112 216 152`,
  },
  magnetCurtainSensor: { line: `${window}M128 48V208` },
  localNetwork: {
    tone: 'M36 120L128 40L220 120V216H36Z',
    line: 'M24 128L128 36L232 128M44 112V216H212V112M88 152Q128 116 168 152M108 176Q128 158 148 176',
    solid: round(128, 194, 10),
  },
  // Things that move or make sounds
  television: {
    tone: box(20, 44, 216, 136, 16),
    line: `${box(20, 44, 216, 136, 16)}M88 212H168M128 180V212`,
  },
  robotVacuum: {
    tone: round(128, 128, 92),
    line: `${round(128, 128, 92)}${round(128, 108, 30)}M72 184Q128 212 184 184M128 36V52`,
    solid: round(128, 108, 9),
  },
  manipulator: {
    tone: box(40, 168, 96, 48, 12),
    line: `${box(40, 168, 96, 48, 12)}M88 168L72 100L152 60M152 60L196 84M196 84L180 116M196 84L224 100`,
    solid: `${round(72, 100, 16)}${round(152, 60, 16)}`,
  },
  dryingRack: {
    tone: 'M76 116L96 128V208H160V128L180 116L204 140L180 160V208H76V160L52 140Z',
    line: 'M32 40H224M64 40V72M192 40V72M32 72H224M96 104Q128 136 160 104L204 136L180 164L172 156V216H84V156L76 164L52 136ZM128 72V104',
  },
  miniGateway: {
    tone: round(128, 144, 76),
    line: `${round(128, 144, 76)}M72 40Q128 4 184 40M100 72Q128 56 156 72`,
    solid: `${round(128, 144, 14)}`,
  },
  gateway: {
    tone: box(28, 128, 200, 80, 24),
    line: `${box(28, 128, 200, 80, 24)}M128 128V96M80 56Q128 16 176 56M100 80Q128 56 156 80M156 168H188`,
    solid: `${round(72, 168, 12)}`,
  },
  controller: {
    tone: box(36, 64, 184, 128, 20),
    line: `${box(36, 64, 184, 128, 20)}M76 112H168L148 92M180 148H88L108 168M76 192V216M128 192V216M180 192V216M76 40V64M180 40V64`,
  },
  ambientLight: {
    tone: round(128, 136, 56),
    line: `${round(128, 136, 56)}M88 220H168M128 192V220M128 48V28M66 74L52 60M190 74L204 60M40 136H20M216 136H236`,
  },
  nightLight: {
    tone: 'M60 108H124L152 172H32Z',
    line: 'M60 108H124L152 172H32ZM92 172V216M60 216H124M188 32A44 44 0 1 0 228 104A52 52 0 0 1 188 32Z',
  },
  flashingLight: {
    tone: 'M96 180Q96 160 80 146A68 68 0 1 1 176 146Q160 160 160 180Z',
    line: 'M96 180Q96 160 80 146A68 68 0 1 1 176 146Q160 160 160 180ZM100 216H156',
    solid: 'M140 52L100 108H122L114 148L156 90H132Z',
  },
  infrared: {
    tone: box(36, 120, 184, 88, 32),
    line: `${box(36, 120, 184, 88, 32)}M76 80Q128 36 180 80M100 104Q128 84 156 104`,
    solid: `${round(128, 164, 14)}`,
  },
  remote: {
    tone: box(84, 20, 88, 216, 32),
    line: `${box(84, 20, 88, 216, 32)}${round(128, 80, 22)}M116 132H140M116 164H140M116 196H140`,
  },
  wallPanel: {
    tone: box(28, 28, 200, 200, 36),
    line: `${box(28, 28, 200, 200, 36)}${box(64, 64, 52, 52, 12)}${box(140, 64, 52, 52, 12)}${box(64, 140, 128, 52, 12)}`,
  },
  screenPanel: {
    tone: box(28, 48, 200, 160, 28),
    line: `${box(28, 48, 200, 160, 28)}M104 48V208M132 100H196M132 144H196`,
    solid: round(66, 128, 13),
  },
}
