namespace Orbolo;

/// <summary>The parts that the templates of the contests share.</summary>
public static class ContestKit
{
    static readonly Tint FinishedColour = Tint.Hex(0x23823C);

    /// <summary>Lets a countdown of the kit count to a date, instead of following a timer of the device.</summary>
    public static VantrelTimer AsContestTimer(this TimerHolder pill) => pill.AsContestTimer<VantrelTimer>();

    public static T AsContestTimer<T>(this TimerHolder pill) where T : VantrelTimer, new() =>
        pill.With<T>(timer => timer.timerLabel = pill.timerText!);

    /// <summary>The banner of a chest popup: the contest's name on its ribbon.</summary>
    public static TitleHolder ChestTitle(EventLook look) => GameObject.Rect(look.Title).rect.Sized(600, 160).EventTitle(look);

    /// <summary>Stands in place of the start button of a contest whose level isn't reached.</summary>
    public static LockedStart LockedButton(this EventStart start)
    {
        var locked = start.Button.transform.Parent!.Box("button_plain_112", 392, 116).Named("Locked").Off().Add<LockedStart>();
        locked.openButton = start.Button.gameObject;
        locked.lockIcon = locked.Icon("icon_lock_l", 76).At(-118, 6).transform;
        locked.lockedClickArea = locked.Get<Image>()!.AsButton().OnClick(locked.Shake);
        locked.lockedLevelText = locked.Label("", new(32, Pal.InkSoft), 220, lines: 2).At(42, 5);
        return locked;
    }

    /// <summary>A player's name, in which tags do nothing.</summary>
    public static Label PlainName(this Component parent, float size, float width)
    {
        var name = parent.Label("", new(size, Pal.Ink), width).Named("Name");
        name.ReadsTags = false;
        return name;
    }

    /// <summary>Three dots for a player who hasn't arrived yet.</summary>
    public static GameObject Buffering(this Component parent)
    {
        var dots = parent.Rect("Buffering", 80, 20);
        var beat = Clip.Loop(1.2f);
        for (var i = 0; i < 3; i++)
        {
            dots.Icon("page_dot", 16).At((i - 1) * 24, 0).Named($"Dot {i}");
            beat.Part($"Dot {i}").Scale((i * .2f, 1), (i * .2f + .3f, 1.4f), (i * .2f + .6f, 1));
        }
        dots.Add<Animator>().State("idle", beat);
        return dots.gameObject;
    }

    /// <summary>The countdown in the pill of a lobby banner.</summary>
    public static VantrelTimer BannerTimer(this BannerView view) => view.BannerTimer<VantrelTimer>();

    public static T BannerTimer<T>(this BannerView view) where T : VantrelTimer, new()
    {
        view.Caption.Off();
        var label = view.Pill.PillText("");
        var timer = label.With<T>(timer => timer.timerLabel = label);
        label.With<BannerClock>(clock => clock.view = view);
        return timer;
    }

    /// <summary>The rank at the corner of a lobby banner. It shows while it has a text; the red dot moves to the other corner.</summary>
    public static Label BannerRank(this BannerView view)
    {
        view.PutDotsLeft();
        var disc = view.Body.Box("badge_sky", 46, 32).At(32, 30).Named("Rank");
        disc.IsRaycastTarget = false;
        var rank = disc.Label("", new(19, Pal.White), 42);
        disc.With<GroundOfText>(ground => ground.text = rank);
        return rank;
    }

    /// <summary>Words that cover the countdown of a lobby banner while they are switched on.</summary>
    public static (GameObject Root, Label Text) BannerFinished(this BannerView view) => view.PillCover("Finished", FinishedColour);

    /// <summary>The same for a level that isn't reached yet; the whole banner turns grey with it.</summary>
    public static (GameObject Root, Label Text) BannerLocked(this BannerView view)
    {
        var (root, text) = view.PillCover("", Pal.InkSoft);
        root.Add<BannerGreying>().view = view;
        return (root, text);
    }

    static (GameObject Root, Label Text) PillCover(this BannerView view, string text, Tint colour)
    {
        var cover = view.Pill.Picture("banner_pill").Tinted(colour).Off();
        return (cover.gameObject, cover.PillText(text));
    }

    static Label PillText(this Component pill, string text)
    {
        var label = pill.Label(text, new(19, Pal.White), 82);
        label.FontSizeMin = 14;
        return label;
    }
}

/// <summary>Colours a banner's pill by the time that its countdown has left.</summary>
sealed class BannerClock : Component
{
    [Bound] internal BannerView view = null!;

    protected override void OnCreate() => Get<VantrelTimer>()!.onSecondChanged.Add(TintPill);

    void TintPill() => view.TintPill(Get<VantrelTimer>()!.FinishDateTime - DateTimeWrapper.NowUtc);
}

/// <summary>Keeps a banner grey and locked while its object is on.</summary>
sealed class BannerGreying : Component
{
    [Bound] internal BannerView view = null!;

    protected override void OnEnable() => view.ShowLocked(0);

    protected override void OnDisable()
    {
        if (!gameObject.ActiveSelf)
            view.ShowCaption("");
    }
}

/// <summary>A picture that shows only while the label on it says something.</summary>
sealed class GroundOfText : Component
{
    [Bound] internal Label text = null!;

    [CalledPerFrame]
    protected override void OnLateUpdate() => Get<Image>()!.Enabled = text.Text.Length > 0;
}
