namespace Orbolo;

/// <summary>
/// The component at the root of every popup. It finds its place in the stack of open popups, puts up its curtain, and
/// offers the ways to close it. Its object holds a canvas, and in it "PopupCommon", which moves.
/// </summary>
public partial class BasePopupHandler : Component
{
    /// <summary>How the popup leaves, with all that it shows. Without it the popup is gone at once.</summary>
    [Bound(Optional = true)] internal TweenStepAnimation? leaving;

    bool initialized;
    Canvas? canvas;
    Transform? animationRoot;
    StyleChanger[]? styleChangers;
    bool didChangeCameraByThis;
    TitleHolder? titleHolder;

    // What subclasses may choose

    public virtual Transform? AnimationRoot
    {
        get
        {
            InitializeOnce();
            return animationRoot;
        }
    }

    /// <summary>Puts a curtain behind the popup.</summary>
    public virtual bool UseBlocker => true;
    public virtual bool HandleClickOutside => true;

    /// <summary>The curtain reacts to the press instead of the click.</summary>
    public virtual bool IsPointerDownHandler => false;
    public virtual bool HandleEscapeKey => true;
    public virtual float CurtainAlpha => 230 / 255f;
    public virtual bool DeactivateBlockerImmediatelyOnLeave => false;
    public virtual bool AutoSetSortingOrder => true;
    public virtual int SortingGroupBonusOrder => 0;
    public virtual string? PopupSoundEnter => "popup_in";
    public virtual string? PopupSoundLeave => "popup_out";
    public virtual bool NeedSubCamera => false;

    /// <summary>It stays open when another save takes the place of the player's.</summary>
    public virtual bool OutlivesSave => false;

    public Canvas? Canvas
    {
        get
        {
            InitializeOnce();
            return canvas.Live();
        }
    }

    public StyleChanger[] StyleChangers => styleChangers ??= [.. AllInChildren<StyleChanger>(includeInactive: true)];

    public ZelqResult Initialize()
    {
        initialized = true;
        animationRoot = transform.FindChild("Canvas/PopupCommon");
        canvas = GetInChildren<Canvas>(includeInactive: true);
        titleHolder = GetInChildren<TitleHolder>(includeInactive: true);
        return ZelqResult.Success;
    }

    void InitializeOnce()
    {
        if (!initialized)
            Initialize();
    }

    /// <summary>The name of its template.</summary>
    public string? GetName() => gameObject.Name;

    /// <summary>Restyles everything that follows the difficulty of a level.</summary>
    public ZelqResult ChangeStyles(Common.DifficultyType type)
    {
        ZelqLogger.Log($"Called {GetType().FullName}:{nameof(ChangeStyles)}, type={type}");
        foreach (var changer in StyleChangers)
            changer.Change(type, null);
        return ZelqResult.Success;
    }
}
