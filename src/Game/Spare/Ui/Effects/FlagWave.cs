/*
 * Bends pictures and texts by shifting their vertices along a sine wave that moves with time.
 * FlagWave holds the settings and computes the shift for a point given as parts of width and
 * height. The two effects change the vertex list: the picture is rebuilt as a grid, the text is
 * moved by whole letters. A FlagWaveController copies its own settings into its effects each
 * frame, so they share one phase.
 */
namespace Orbolo;

/// <summary>Which side of a flag flutters. The last two move sideways, the others up and down.</summary>
public enum WaveSide { RightOnly = 0, LeftOnly = 1, Both = 2, TopOnly = 3, BottomOnly = 4 }

/// <summary>How a flag waves: the farther from its pole, the more.</summary>
public sealed class FlagWave : ICopiedWithObject
{
    public float amplitude = 15, frequency = 2, speed = 2;
    public bool poleFixed = true;
    public float polePosition, polePositionVertical = 1;
    public WaveSide waveSide;

    /// <summary>Begins somewhere in these seconds, so that flags don't wave as one.</summary>
    public bool randomTimeOffset = true;
    public float randomTimeOffsetRange = 10;
    public float timeOffset;

    public bool IsSideways => waveSide is WaveSide.TopOnly or WaveSide.BottomOnly;

    /// <summary>
    /// Without randomTimeOffset the timeOffset that was set by hand stays.
    /// </summary>
    internal void ChooseTime()
    {
        if (randomTimeOffset)
            timeOffset = Rng.Range(0, randomTimeOffsetRange);
    }

    /// <summary>
    /// Takes the chosen timeOffset but not the two settings for choosing it, so the receiver swings
    /// in the same phase as the giver.
    /// </summary>
    internal void TakeFrom(FlagWave other) =>
        (amplitude, frequency, speed, poleFixed, polePosition, polePositionVertical, waveSide, timeOffset) =
        (other.amplitude, other.frequency, other.speed, other.poleFixed, other.polePosition, other.polePositionVertical,
            other.waveSide, other.timeOffset);

    /// <summary>How far a point moves that stands at these parts of the width and the height.</summary>
    public Vector2 MoveAt(float nx, float ny)
    {
        // The phase runs along the height for sideways waves and along the width for the others.
        // With the pole at 0 and an amplitude of 15, a point at nx 1 swings by up to 15 and one at
        // nx .2 by up to 3.
        var wave = ComputeAmpMult(nx, ny) * amplitude
            * MathF.Sin((IsSideways ? ny : nx) * frequency + (float)(Time.Now + timeOffset) * speed);
        return IsSideways ? new(wave, 0) : new(0, wave);
    }

    /// <summary>
    /// The share of the amplitude, which is 0 at the pole and grows with the distance. For
    /// RightOnly with the pole at .25, nx .75 gives .5, while nx .1 is cut to 0 and stays still.
    /// Without a fixed pole all points swing fully.
    /// </summary>
    public float ComputeAmpMult(float nx, float ny) => !poleFixed ? 1 : waveSide switch
    {
        WaveSide.RightOnly => Math.Max(0, nx - polePosition),
        WaveSide.LeftOnly => Math.Max(0, polePosition - nx),
        WaveSide.TopOnly => Math.Max(0, polePositionVertical - ny),
        WaveSide.BottomOnly => Math.Max(0, ny - polePositionVertical),
        _ => MathF.Abs(nx - polePosition),
    };
}

/// <summary>Makes all flags below it wave as one.</summary>
public class FlagWaveController : Component
{
    [Bound] internal FlagWave wave = new();
    [Bound] internal List<FlagWaveEffect> effects = [];
    [Bound] internal bool autoFind = true;

    protected override void OnCreate()
    {
        wave.ChooseTime();
        // A list filled beforehand is kept as it is. The search includes inactive objects, so
        // flags that are shown later are led too.
        if (autoFind && effects.Count == 0)
            AllInChildren<FlagWaveEffect>(includeInactive: true).ForEach(effects.Add);
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // Copied each frame, so changes to the controller's wave show at once, and they overwrite
        // what an effect has set or chosen for itself.
        foreach (var effect in effects)
            if (effect != null)
                effect.wave.TakeFrom(wave);
    }
}

/// <summary>
/// Gives a flag its own wave and chooses its time at the first enabling only. Hiding and showing
/// the flag again therefore keeps its phase.
/// </summary>
public abstract class FlagWaveEffect : VertexEffect
{
    [Bound] internal FlagWave wave = new();
    [NotCopied] bool _offsetInitialized;

    protected override void OnEnable()
    {
        base.OnEnable();
        if (!_offsetInitialized)
            wave.ChooseTime();
        _offsetInitialized = true;
    }

    /// <summary>
    /// The smallest box around all corners, at least 1e-6 wide and high.
    /// </summary>
    protected static Box Around(List<Vertex> corners)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var corner in corners)
        {
            min = Vector2.Min(min, corner.Position);
            max = Vector2.Max(max, corner.Position);
        }
        return new(min, Vector2.Max(max - min, new(1e-6f)));
    }
}

/// <summary>Waves a picture. It is drawn as one piece, whatever edges it has.</summary>
public class FlagWaveImageEffect : FlagWaveEffect
{
    [Bound] internal int subdivisions = 20, verticalSubdivisions = 4;

    protected override void Change(CanvasGraphic graphic, List<Vertex> corners)
    {
        // All that is needed from the old corners must be read before Clear. Corners come in fours
        // with 0 and 2 opposite, so the first corner and the last but one span the texture area
        // from the first quad to the last. The list must hold at least one quad.
        var around = Around(corners);
        Vector2 uvMin = corners[0].Uv, uvMax = corners[^2].Uv;
        var colour = corners[0].Colour;
        var effect = corners[0].Effect;
        // The defaults give 20 by 4 cells, which is 320 corners. Only points on the grid can move,
        // so more columns make the curve smoother.
        int columns = Math.Max(2, subdivisions), rows = Math.Max(1, verticalSubdivisions);
        corners.Clear();
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                Add(column, row);
                Add(column, row + 1);
                Add(column + 1, row + 1);
                Add(column + 1, row);
            }

        void Add(int column, int row)
        {
            // Neighbouring cells compute a shared corner from the same column and row, so no gaps
            // open between them.
            var part = new Vector2(column / (float)columns, row / (float)rows);
            corners.Add(new(around.Min + around.Size * part + wave.MoveAt(part.X, part.Y), uvMin + (uvMax - uvMin) * part, colour, effect));
        }
    }
}

/// <summary>Waves a text, letter by letter.</summary>
public class FlagWaveTextEffect : FlagWaveEffect
{
    protected override void Change(CanvasGraphic graphic, List<Vertex> corners)
    {
        var around = ((Label)graphic).TextBounds;
        // The size is a divisor below.
        if (around.Width <= 0 || around.Height <= 0)
            return;
        for (var i = 0; i < corners.Count; i += 4)
        {
            // The middle of two opposite corners stands for the letter. All four corners get the
            // same move, so the letter shifts without being bent.
            var part = Vector2.Clamp(((corners[i].Position + corners[i + 2].Position) / 2 - around.Min) / around.Size,
                Vector2.Zero, Vector2.One);
            var move = wave.MoveAt(wave.IsSideways ? 0 : part.X, wave.IsSideways ? part.Y : 0);
            for (var corner = i; corner < i + 4; corner++)
                corners[corner] = corners[corner] with { Position = corners[corner].Position + move };
        }
    }
}
