/*
 * Draws the popup that stands before a level and hands the player's choice back as it closes.
 * OnWillEnter draws the level first, then the top area, the tag and the banners, and last starts
 * the forced popups, which go on while the popup is in use. OnClickPlay closes with a dictionary
 * that holds the cells themselves. Build makes the layout and puts an extra stage around the
 * panel, which RoomForStrips moves.
 */
namespace Orbolo;

/// <summary>
/// Stands before every level that is begun from the lobby. Play closes it with the chosen boosters; anything else with nothing.
/// </summary>
public partial class ReadyPopup : LevelEntryPopup
{
    public sealed record Param(Data.Level level, GameMode gameMode);

    const string PopupName = nameof(ReadyPopup);

    [Bound] internal CustomButton btnPlay = null!, superBoosterTutoBtn = null!;
    [Bound] internal Transform bottomBannerParent = null!, rushBannerParentTr = null!;
    [Bound] internal Transform tutoMasktransform = null!, superBoosterTutoBubble = null!;

    /// <summary>
    /// Set in SetTopUI and read by ShowForcePopupsAsync, so SetTopUI has to run first.
    /// </summary>
    bool isShowSuperbeamRestoreChance;

    protected override CustomButton StartButton => btnPlay;
    protected override string BundleSource => "readypopup";

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Catches a null param, a param of another type and a Param without a level alike.
        if (param is not Param { level: not null } given)
            return Refuse(ZelqResult.Failure);

        DrawLevel(given.level, given.gameMode, DoubleTicketIcon.IconPlacement.ReadyPopup);
        doubleTagHandler.Live()?.TryShowBubbleForcedAsync().Forget();
        SetTopUI();
        TryShowTopBannerUI();
        LoadEventBanners();
        superBoosterTutoBtn.Shown(false);
        ShowForcePopupsAsync().Forget();
        return ZelqResult.Success;
    }

    ZelqResult SetTopUI()
    {
        // One less, since the level about to be played comes after the highest cleared one.
        var hasBeam = PlayerInfo.HighestClearedLevelNumber >= SuperBoosterManager.FirstShowBannerLevel - 1;
        ShowTop(hasBeam ? MissionGroupType.SuperBooster : MissionGroupType.Mission);
        // In this branch the restore flag stays false, so ShowForcePopupsAsync makes no restore
        // offer.
        if (Booster.CanFirstShowInReadyPopup(level.levelNumber))
            superBoosterBanner.PlayFirstShowAnimationAsync().Forget();
        else if (hasBeam)
        {
            isShowSuperbeamRestoreChance = Common.IsUnclearedOrLeague(level.levelNumber, gameMode);
            superBoosterBanner.Redraw(isShowSuperbeamRestoreChance);
            if (isShowSuperbeamRestoreChance && Booster.HasGetRestoreChance)
                superBoosterBanner.ShowAnimationForRestore(Alive).Forget();
        }
        return ZelqResult.Success;
    }

    public void OnClickPlay()
    {
        // When TakeAnswer says false, the popup stays open.
        if (TakeAnswer())
            Scene.CloseByNamePopup(PopupName, new Dictionary<string, object>
            {
                ["isPlay"] = true,
                ["addMoveCount"] = 0,
                ["readyBoosters"] = readyBoosters,
            });
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<ReadyPopup>("", new(PanelWidth, PanelHeight), (popup, body) =>
    {
        popup.tutoMasktransform = popup.BuildEntry(body, "Your goal", Pal.Ink);
        popup.btnPlay = body.MainButton("Play").At(0, ButtonY).OnClick(popup.OnClickPlay);
        popup.superBoosterTutoBtn = popup.superBoosterBanner.TapArea("Super beam lesson", 520, 152);
        popup.superBoosterTutoBubble = body.Rect("Lesson place", 0, 0).At(0, -60);
        popup.rushBannerParentTr = body.Rect("Rush place", 0, 0).At(0, 110, ChildAlign.UpperCentre);
        // The pivot at the top keeps the upper edge in place, so further strips are added
        // downwards.
        var banners = body.Column(8, PanelWidth, 200).Named("Banners").Pivot(.5f, 1).At(0, -22, ChildAlign.LowerCentre);
        banners.Align = ChildAlign.UpperCentre;
        popup.bottomBannerParent = banners.transform;
        var panel = body.Parent!;
        // The stage goes in between the panel and its old parent. RoomForStrips scales and moves
        // the stage, which leaves the panel's own scale to the popup.
        var stage = panel.Parent!.Rect("Stage").Fill();
        panel.SetParent(stage, keepWorld: false);
        // Sits on the column itself, because it counts the active children of its own transform.
        banners.Add<RoomForStrips>().stage = stage;
    });
}
