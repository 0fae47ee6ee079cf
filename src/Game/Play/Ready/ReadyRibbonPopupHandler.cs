/*
 * Fades in a band with the level's goal, holds it and fades it out without any input. OnWillEnter
 * writes the goal, AnimationIn shows it, OnDidEnter starts the stay through CloseAsync, and
 * AnimationOut hides it. These steps go through Run, which keeps the current tween in running so
 * that OnUpdate can speed it up. If the style or the fade-in fails, GiveWay closes the popup and
 * unlocks the scene.
 */
namespace Orbolo;

/// <summary>Names the goal as a level begins, and goes by itself. Holding the screen makes it twice as fast.</summary>
public class ReadyRibbonPopupHandler : BasePopupHandler
{
    const string PopupName = "ReadyRibbonPopup";
    /// <summary>
    /// In, stay and out take .167 + .7 + .167 = 1.034 seconds, or about half of that when the
    /// screen is held throughout.
    /// </summary>
    const float FadeSeconds = .167f, StaySeconds = .7f, FastTimeScale = 2;

    [Bound] internal MissionGroup mission = null!;
    [Bound] internal CanvasGroup cv = null!;

    Tween running;

    public override string? PopupSoundEnter => "play_ready";
    public override float CurtainAlpha => 0;
    public override bool HandleEscapeKey => false;
    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var level = Coordinate.PC.currentLevel;
        mission.SetMissionText(level);
        // Starts invisible, so the band doesn't flash up before AnimationIn begins its fade.
        cv.Alpha = 0;
        var styled = ChangeStyles(level.difficultyType);
        if (styled.HasError())
            GiveWay();
        return styled;
    }

    [SkipExecTimeCheck]
    public override async Task<ZelqResult> AnimationIn()
    {
        var faded = await Run(Tween.Alpha(cv, 0, 1, FadeSeconds).Ease(Ease.OutSine));
        if (faded.HasError())
        {
            DebugWrapper.LogError("Ribbon Popup AnimationIn Error");
            GiveWay();
        }
        return faded;
    }

    public override Task<ZelqResult> AnimationOut() => Run(Tween.Alpha(cv, 0, FadeSeconds).Ease(Ease.InOutSine));

    public override ZelqResult OnDidEnter(object? param)
    {
        CloseAsync().Forget();
        return base.OnDidEnter(param);
    }

    /// <summary>
    /// The close is the callback of the tween, so holding the screen shortens the stay too.
    /// </summary>
    public Task<ZelqResult> CloseAsync() => Run(Tween.Call(StaySeconds, () => Scene.CloseByNamePopup(PopupName)));

    /// <summary>A ribbon that can't be shown mustn't hold up the level.</summary>
    static void GiveWay()
    {
        Scene.CloseByNamePopup(PopupName);
        Scene.Unlock();
    }

    Task<ZelqResult> Run(Tween step)
    {
        // Stored before it is awaited, so OnUpdate reaches the step that is under way. LinkTo ties
        // the tween to this popup.
        running = step.LinkTo(this);
        return Quietly.Run(() => step.Await(Alive));
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // Asked per frame, so a step that begins while the pointer is held is sped up as well.
        // Letting go doesn't slow down the step that is running.
        if (GamepadInput.PointerHeld
            && ScreenContentArea.ContainsScreenPoint(GamepadInput.PointerPosition.X, GamepadInput.PointerPosition.Y))
            running.Speed(FastTimeScale);
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.BuildBare<ReadyRibbonPopupHandler>((popup, root) =>
    {
        var band = root.Box("slab_teal", 640, 176).At(0, -40);
        band.With<SpriteChanger>(slab =>
            (slab.normalSprite, slab.hardSprite, slab.superHardSprite) = (band.Sprite, Sprites.Get("slab_coral"),
                Sprites.Get("slab_grape")));
        popup.cv = band.Add<CanvasGroup>();
        popup.mission = MissionGroup.Build(band.Card(604, 134).At(0, 4), 96, 42, 550).At(0, 2);
        band.Twinkles(660, 200, perSecond: 10);
    }, fades: false);
}
