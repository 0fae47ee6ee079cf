namespace Orbolo;

/// <summary>A level's goal as an icon and a sentence.</summary>
public class MissionGroup : Component
{
    [Bound] internal Label missionText = null!;
    [Bound] internal Image missionIcon = null!;

    public void SetMissionText(Data.Level level)
    {
        var hasButterflies = level.butterflyCount > 0;
        missionIcon.TrySprite(hasButterflies ? "icon_butterflycount_l" : "icon_bubblecount_L");
        missionText.Write(hasButterflies ? "Collect all butterflies!" : "Pop all bubbles!");
    }

    internal static MissionGroup Build(Component parent, float iconSize, float textSize, float width)
    {
        var group = parent.Rect("Goal", width, iconSize).Add<MissionGroup>();
        group.missionIcon = group.Icon("icon_bubblecount_L", iconSize);
        group.missionText = group.Label("", new(textSize, Pal.Ink), width - iconSize);
        group.missionIcon.Beside(group.missionText, width, iconSize * .2f);
        return group;
    }
}

/// <summary>Names the goal as a level begins, and goes by itself. Holding the screen makes it twice as fast.</summary>
public class ReadyRibbonPopupHandler : BasePopupHandler
{
    const string PopupName = "ReadyRibbonPopup";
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
        cv.Alpha = 0;
        return ChangeStyles(level.difficultyType);
    }

    public override Task<ZelqResult> AnimationIn() => Run(Tween.Alpha(cv, 0, 1, FadeSeconds).Ease(Ease.OutSine));
    public override Task<ZelqResult> AnimationOut() => Run(Tween.Alpha(cv, 0, FadeSeconds).Ease(Ease.InOutSine));

    public override ZelqResult OnDidEnter(object? param)
    {
        CloseAsync().Forget();
        return base.OnDidEnter(param);
    }

    public Task<ZelqResult> CloseAsync() => Run(Tween.Call(StaySeconds, () => Scene.CloseByNamePopup(PopupName)));

    Task<ZelqResult> Run(Tween step)
    {
        running = step.LinkTo(this);
        return Quietly.Run(() => step.Await(Alive));
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (GamepadInput.PointerHeld && ScreenContentArea.ContainsScreenPoint(GamepadInput.PointerPosition.X, GamepadInput.PointerPosition.Y))
            running.Speed(FastTimeScale);
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.BuildBare<ReadyRibbonPopupHandler>((popup, root) =>
    {
        var band = root.Box("slab_teal", 640, 176).At(0, -40);
        band.With<SpriteChanger>(slab =>
            (slab.normalSprite, slab.hardSprite, slab.superHardSprite) = (band.Sprite, Sprites.Get("slab_coral"), Sprites.Get("slab_grape")));
        popup.cv = band.Add<CanvasGroup>();
        popup.mission = MissionGroup.Build(band.Card(604, 134).At(0, 4), 96, 42, 550).At(0, 2);
        band.Twinkles(660, 200, perSecond: 10);
    });
}
