namespace Orbolo;

/// <summary>What all popups have in common: a panel with a title ribbon and a close button, and how they come and go.</summary>
public static class PopupFrame
{
    /// <summary>What the ribbon leaves free of the panel's width: its tails and the close button stand there.</summary>
    const float RibbonRoom = 220;

    /// <summary>Seconds between a panel and the title on its edge.</summary>
    internal const float TitleComesAfter = .06f;

    const float LeavesWithin = .16f;

    /// <summary>
    /// Builds a popup of this size around what <paramref name="fill"/> puts on it:
    /// <code>
    /// [Template("ExitPopup")]
    /// static GameObject ExitPopup() => PopupFrame.Build&lt;ExitPopupHandler>("Quit Game", size: new(600, 420), (popup, body) =>
    /// {
    ///     body.Label("Do you want to leave?", TextLook.Body).At(0, 60);
    ///     body.Button("Quit", Tone.Red).At(-130, -110).OnClick(popup.Quit);
    /// });
    /// </code>
    /// </summary>
    /// <param name="title">Null for a panel without a ribbon.</param>
    /// <param name="fill">Gets the popup's component and the panel, whose middle is (0, 0).</param>
    public static GameObject Build<T>(string? title, Vector2 size, Action<T, RectTransform> fill, Tone ribbon = Tone.Red,
        bool hasClose = true)
        where T : BasePopupHandler, new() =>
        BuildBare<T>((popup, root) =>
        {
            var panel = root.Panel(size.X, size.Y);
            ComeAndGo(popup, panel);
            var body = panel.Rect("Body", size.X, size.Y);
            if (title is not null)
            {
                var width = Math.Min(size.X - RibbonRoom, 460);
                panel.Ribbon(title, ribbon, width).At(0, -4, ChildAlign.UpperCentre).PopsIn(TitleComesAfter, from: .7f);
            }
            if (hasClose)
                panel.RoundButton("close", size: 72).At(-22, -12, ChildAlign.UpperRight).Named("Close").Add<PopupCloseButton>();
            fill(popup, body);
        });

    /// <summary>The ribbon of the frame around this body, for popups that write their title themselves.</summary>
    public static TitleHolder FrameTitle(this RectTransform body) => body.Parent!.GetInChildren<TitleHolder>(includeInactive: true)!;

    /// <summary>The frame's close button, for popups that give it another meaning.</summary>
    public static CustomButton FrameClose(this RectTransform body) => body.Parent!.FindChild("Close")!.Get<CustomButton>()!;

    /// <summary>A popup with nothing on it. Its root fills the screen.</summary>
    /// <param name="fades">
    /// Whether it fades when it closes. Not if it moves out by itself, or stands between two shots: the next would have to wait.
    /// </param>
    public static GameObject BuildBare<T>(Action<T, RectTransform> fill, bool fades = true) where T : BasePopupHandler, new()
    {
        var made = new GameObject(typeof(T).Name);
        var popup = made.Add<T>();
        var root = popup.CanvasBelow().Rect("PopupCommon").Fill();
        root.Add<CanvasGroup>();
        if (fades)
            popup.leaving = root.With<TweenStepAnimation>(leaving =>
                leaving.steps = [new(new FadeStep { duration = LeavesWithin, ease = Ease.InQuad, endAlpha = 0 })]);
        fill(popup, root);
        return made;
    }

    /// <summary>The root canvas of a screen, which takes clicks.</summary>
    public static Canvas CanvasBelow(this Component owner, string name = "Canvas")
    {
        var canvas = owner.Rect(name).Add<Canvas>();
        canvas.Add<UiRaycaster>();
        return canvas;
    }

    /// <summary>A title on a ribbon.</summary>
    public static TitleHolder Ribbon(this Component parent, string title, Tone tone = Tone.Red, float width = 380)
    {
        var ribbon = parent.Box("ribbon_" + tone.Picture(), width, 92).Named("Ribbon");
        var holder = ribbon.Add<TitleHolder>();
        holder.titleText = ribbon.Label(title, TextLook.Title with { Outline = tone }, width - 40).At(0, 3).Named("Title");
        // The letters follow the ribbon.
        holder.titleText.With<ArchText>(arch => arch.maxAngle = 4);
        return holder;
    }

    /// <summary>
    /// Pops into its size whenever it is switched on. It has to have that size before. A button needs a holder for it: it remembers
    /// the size in which it begins.
    /// </summary>
    /// <param name="after">Seconds until then.</param>
    /// <param name="from">The part of its size that it begins with.</param>
    internal static T PopsIn<T>(this T part, float after, float from = 0) where T : Component
    {
        var size = part.transform.LocalScale;
        part.With<TweenStepAnimation>(coming => (coming.playOnEnable, coming.steps) = (true,
        [
            new(new ScaleStep
            {
                delay = after,
                duration = .3f,
                ease = Ease.OutBack,
                endValue = size,
                overrideStart = true,
                startValue = size * from,
            }),
        ]));
        return part;
    }

    /// <summary>Grows into its place, and shrinks a little as the popup fades.</summary>
    internal static void ComeAndGo(BasePopupHandler popup, Component panel)
    {
        panel.Add<CanvasGroup>();
        panel.With<TweenStepAnimation>(coming =>
        {
            coming.playOnEnable = true;
            coming.steps =
            [
                new(new ScaleStep { duration = .32f, ease = Ease.OutBack, overrideStart = true, startValue = new(.82f) }),
                new(new FadeStep { duration = .12f, overrideStart = true }, Join: JoinMode.Join),
            ];
        });
        popup.leaving!.steps.Add(
            new(new ScaleStep { duration = LeavesWithin, ease = Ease.InQuad, endValue = new(.88f) }, panel.transform, JoinMode.Join));
    }
}
