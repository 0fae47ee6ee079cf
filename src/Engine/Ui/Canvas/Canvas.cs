namespace Orbolo.Engine;

public enum CanvasMode
{
    /// <summary>In pixels, above everything that cameras see. World positions on it are pixels.</summary>
    Overlay,

    /// <summary>Fills what a camera sees, and is sorted among the sprites.</summary>
    Camera,

    /// <summary>Stands in the world like any object.</summary>
    World,
}

/// <summary>
/// The root of a piece of interface. It is as large as the screen, in units of which 720 x 1280 always fit. A canvas
/// inside a canvas belongs to it, and can have an order of its own. One that is switched off hides all that stands on it
/// and takes no touches, while the components there go on working.
/// </summary>
public sealed class Canvas : DrawGroup
{
    static readonly List<Canvas> active = [];
    CanvasMode mode = CanvasMode.Camera;
    Camera? camera;
    float depth;
    Vector2 referenceSize = new(Screen.LayoutWidth, Screen.LayoutHeight);
    bool overridesSorting;
    [NotCopied] Canvas? above;
    [NotCopied] int aboveVersion = -1;

    /// <summary>Called in each frame when layout is done, before anything is drawn. What listeners change is laid out again.</summary>
    public static event Action? BeforeDraw;

    /// <summary>All active canvases.</summary>
    public static IReadOnlyList<Canvas> Active => active;

    internal static int Version { get; private set; }

    /// <summary>For a canvas inside another this is the mode of the outermost one.</summary>
    public CanvasMode Mode
    {
        get => Root.mode;
        set
        {
            mode = value;
            Version++;
            Fit();
        }
    }

    /// <summary>The camera that sees it; null takes the main one.</summary>
    public Camera? Camera
    {
        get => Root.camera.Live();
        set
        {
            camera = value;
            Fit();
        }
    }

    /// <summary>The z of a canvas that a camera sees.</summary>
    public float Depth
    {
        get => depth;
        set
        {
            depth = value;
            Fit();
        }
    }

    /// <summary>Gives a canvas inside another a sorting layer and an order of its own. The outermost one always has them.</summary>
    public bool OverridesSorting
    {
        get => overridesSorting;
        set
        {
            overridesSorting = value;
            Touch();
        }
    }

    /// <summary>The size that always fits it, where that is not the layout's.</summary>
    public Vector2 ReferenceSize
    {
        get => referenceSize;
        set
        {
            referenceSize = value;
            Fit();
        }
    }

    public bool IsRoot => Above is null;

    public Canvas Root => Above?.Root ?? this;

    /// <summary>Neither it nor a canvas around it is switched off.</summary>
    internal bool IsShown => IsOn && Above is null or { IsShown: true };

    /// <summary>Pixels in one unit.</summary>
    public float ScaleFactor => Root.mode == CanvasMode.World
        ? 1
        : Math.Min(Screen.Width / Root.referenceSize.X, Screen.Height / Root.referenceSize.Y);

    /// <summary>The part of the screen that it fills.</summary>
    public Box PixelRect => new(Vector2.Zero, Screen.Size);

    /// <summary>The camera for points on this canvas; null when it draws in pixels.</summary>
    public Camera? EventCamera => Mode == CanvasMode.Overlay ? null : Camera ?? Camera.Main;

    /// <summary>Brings all canvases and layouts up to date now, so that their sizes can be read.</summary>
    public static void UpdateAll()
    {
        FitAll();
        Layout.Flush();
    }

    protected internal override bool IsCanvas => true;

    protected internal override bool IsOverlay => Mode == CanvasMode.Overlay;

    protected internal override bool SortsItself => overridesSorting || IsRoot;

    Canvas? Above
    {
        get
        {
            if (aboveVersion == Version + Transform.TreeVersion)
                return above;
            aboveVersion = Version + Transform.TreeVersion;
            return above = transform.Parent is { } parent ? Of(parent) : null;
        }
    }

    /// <summary>The nearest canvas on this object or above it.</summary>
    public static Canvas? Of(Transform start)
    {
        for (var at = start; at is not null; at = at.Parent)
        {
            var components = at.gameObject.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i] is Canvas { IsDoomed: false } found)
                    return found;
        }
        return null;
    }

    /// <summary>Brings the size and place in line with the screen and the camera.</summary>
    void Fit()
    {
        if (!IsActiveAndEnabled || !IsRoot || mode == CanvasMode.World || transform is not RectTransform rect)
            return;
        var pixels = ScaleFactor;
        var size = Screen.Size / pixels;
        if (rect.SizeDelta != size || rect.AnchorMin != rect.AnchorMax)
        {
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(.5f);
            rect.SizeDelta = size;
        }
        var eye = EventCamera;
        if (mode == CanvasMode.Overlay)
            Stand(rect, new(Screen.Size / 2, 0), 0, pixels);
        else if (eye is not null)
            Stand(rect, eye.transform.Position with { Z = depth }, eye.transform.Angle, pixels / eye.PixelsPerUnit);
        else
            Stand(rect, new(0, 0, depth), 0, 1 / Sprite.LayoutUnitsPerWorldUnit);
    }

    static void Stand(RectTransform rect, Vector3 place, float angle, float scale)
    {
        var inParent = rect.Parent?.WorldScale ?? Vector3.One;
        var wanted = new Vector3(scale / inParent.X, scale / inParent.Y, 1);
        if (rect.LocalScale != wanted)
            rect.LocalScale = wanted;
        if (rect.Position != place)
            rect.Position = place;
        if (rect.Angle != angle)
            rect.Angle = angle;
    }

    protected internal override void OnEnable()
    {
        active.Add(this);
        Version++;
        Fit();
    }

    protected internal override void OnDisable()
    {
        active.Remove(this);
        Version++;
    }

    // One that is switched off hides what stands on it, until it is gone.
    protected internal override void OnDestroy() => Touch();

    protected internal override void OnParentChanged() => Fit();

    internal static void FitAll()
    {
        for (var i = 0; i < active.Count; i++)
            active[i].Fit();
    }

    internal static void TellBeforeDraw()
    {
        foreach (var listener in Delegate.EnumerateInvocationList(BeforeDraw))
        {
            try
            {
                listener();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, null);
            }
        }
    }

    internal static void Touch()
    {
        Version++;
        DrawList.TreeChanged();
    }

    internal static void Reset()
    {
        active.Clear();
        BeforeDraw = null;
    }
}
