namespace Orbolo.Engine;

/// <summary>
/// Many small pictures that fly and fade: sparks, smoke, confetti. It starts when it is switched on.
/// <code>
/// crash.Add&lt;Particles&gt;().Burst(14).From(Emitter.Circle(0.3f)).Speed(2, 6).Life(0.3f, 0.6f).Size(0.1f, 0.25f).Gravity(9).Shrink();
/// </code>
/// Sizes and speeds are in the units of the object's own space. The settings can be read and changed at any time; those
/// that begin with "Start" count for particles yet to come.
/// </summary>
public sealed partial class Particles : CanvasGraphic
{
    [NotCopied] float time;
    [NotCopied] int nextBurst;
    [NotCopied] float owed;
    [NotCopied] bool isFresh;

    public Particles() => IsRaycastTarget = false;

    // When they come

    /// <summary>Seconds of one round.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; }

    public float StartDelay { get; set; }

    public bool PlaysOnEnable { get; set; } = true;

    /// <summary>Whether rounds send particles. <see cref="Emit(int)"/> always does.</summary>
    public bool IsEmissionEnabled { get; set; } = true;

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>In the order of their times.</summary>
    public List<Burst> Bursts { get; private set; } = [];

    public float SimulationSpeed { get; set; } = 1;

    /// <summary>Goes on while the game's time is slowed down or stopped.</summary>
    public bool IsUnscaled { get; set; }

    // How they begin

    public Emitter Shape { get; set; } = Emitter.Point();

    public FloatRange StartLife { get; set; } = 1;

    public FloatRange StartSpeed { get; set; } = 1;

    /// <summary>The longer side of the picture.</summary>
    public FloatRange StartSize { get; set; } = .2f;

    public FloatRange StartAngle { get; set; }

    /// <summary>Degrees a second.</summary>
    public FloatRange StartSpin { get; set; }

    /// <summary>A particle keeps the colour that it was born with.</summary>
    public ColorRange StartColor { get; set; } = Tint.White;

    // How they go on

    /// <summary>True leaves them where they are in the world when the object moves on.</summary>
    public bool IsInWorld { get; set; } = true;

    /// <summary>Units that they fall faster each second.</summary>
    public float GravityScale { get; set; }

    /// <summary>The part of the speed that the air takes in a second, about.</summary>
    public float Drag { get; set; }

    public Gradient? ColorOverLife { get; set; }

    /// <summary>A factor of the size, from birth, 0, to end, 1.</summary>
    public Curve? SizeOverLife { get; set; }

    // How they look

    /// <summary>Each particle shows one of them, or all in turn over its life. Empty for a soft dot.</summary>
    public Sprite[] Pictures { get; set; } = [];

    public bool PlaysPictures { get; set; }

    /// <summary>0 covers what is behind, 1 adds light to it.</summary>
    public float Glow { get; set; }

    /// <summary>Turns the picture's upper side to where it flies and makes it this many times as long; 0 for off.</summary>
    public float LengthScale { get; set; }

    /// <summary>Sorted by its own layer and order among all graphics, also on a canvas.</summary>
    public bool SortsAlone
    {
        get;
        set
        {
            field = value;
            DrawList.TreeChanged();
        }
    }

    protected internal override bool IsOnCanvas => !SortsAlone && base.IsOnCanvas;

    internal override bool ReachesOut => true;

    public override bool Hits(Vector2 point) => false;

    // Playing

    [NotCopied] public bool IsPlaying { get; private set; }

    public int Count => count;

    /// <summary>True while it sends particles or one still lives.</summary>
    public bool IsAlive => IsPlaying || count > 0;

    /// <summary>Seconds until the last particle of a round has gone.</summary>
    public float LongestSeconds => (StartDelay + Duration + StartLife.Max) / (SimulationSpeed > 0 ? SimulationSpeed : 1);

    public void Play()
    {
        if (IsPlaying)
            return;
        IsPlaying = isFresh = true;
    }

    /// <summary>Sends no more. What flies goes on, unless it is cleared.</summary>
    public void Stop(bool clear = false)
    {
        IsPlaying = false;
        if (clear)
            Clear();
    }

    public void Clear() => count = 0;

    /// <summary>From the beginning, with nothing left of before.</summary>
    public void Restart()
    {
        Stop(clear: true);
        Play();
    }

    /// <summary>Sends some now.</summary>
    public void Emit(int amount) => Emit(amount, transform.World.Position);

    /// <summary>Sends some now, as if the object stood at this place of the world.</summary>
    public void Emit(int amount, Vector3 place)
    {
        for (var i = 0; i < amount; i++)
            Add(place, age: 0);
    }

    protected internal override void OnEnable()
    {
        if (PlaysOnEnable)
            Play();
    }

    protected internal override void OnDisable() => Stop(clear: true);

    protected internal override void OnLateUpdate()
    {
        var seconds = (IsUnscaled ? Time.UnscaledDelta : Time.Delta) * SimulationSpeed;
        if (count > 0)
            Move(seconds);
        if (!IsPlaying)
            return;
        if (isFresh)
        {
            // Only now are all settings there, also those of a component that was added to an active object.
            time = -StartDelay;
            nextBurst = 0;
            owed = 0;
            lastPlace = transform.World.Position;
            isFresh = false;
            seconds = 0;
        }
        Send(seconds);
    }

    void Send(float seconds)
    {
        var place = transform.World.Position;
        time += seconds;
        // A bound, so that a round of no length can't hold up the frame.
        for (var round = 0; round < 100; round++)
        {
            for (; nextBurst < Bursts.Count && Bursts[nextBurst].Time <= time; nextBurst++)
                if (IsEmissionEnabled)
                    Emit((int)Bursts[nextBurst].Count, place);
            if (time < Duration)
                break;
            if (!Loops)
            {
                IsPlaying = false;
                break;
            }
            time -= Math.Max(Duration, .001f);
            nextBurst = 0;
        }
        if (time >= 0 && IsEmissionEnabled && Rate > 0)
            SendStream(seconds, place);
        lastPlace = place;
    }

    /// <summary>Spreads them over the way since the last frame, so that a fast object leaves an even line.</summary>
    void SendStream(float seconds, Vector3 place)
    {
        owed += Rate * seconds;
        var due = (int)owed;
        owed -= due;
        for (var i = 0; i < due; i++)
        {
            var ago = (i + .5f) / due;
            Add(Vector3.Lerp(place, lastPlace, ago), ago * seconds);
        }
    }
}
