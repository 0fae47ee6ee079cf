/*
 * Lays out the two race popups and names the adapter, event type and tutorial that the base popup
 * works with. Both templates run one loop over RaceLook.Lanes and add a line and a reward box in
 * each pass, so equal indexes in raceLineList and rewardBoxList belong to the same lane. The
 * sprint stacks its lanes downwards, while the star race sets them side by side.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>Karts on a track, from left to right.</summary>
public class VantrelRaceProgressPopup : BaseRaceProgressPopup
{
    /// <summary>
    /// The upper edge of the first lane; the goal line, its badge and the lanes are all placed from
    /// here.
    /// </summary>
    const float TrackTop = 452;

    public override bool NeedSubCamera => true;

    protected override string TutorialPopupName => "VantrelRaceTutorialPopup";
    protected override RewardChestBase.EventType EventType => RewardChestBase.EventType.WeekendRace;
    protected override string PopupName => nameof(VantrelRaceProgressPopup);
    protected override IRaceHelper RaceHelper { get; } = new VantrelRaceAdapter();

    [Template(nameof(VantrelRaceProgressPopup))]
    static GameObject Build() => EventFrame.Page<VantrelRaceProgressPopup>(RaceLook.Sprint, (popup, page) =>
    {
        page.Stage.Rect("Hero").FromTop(0, 282).Hero(RaceLook.Sprint.Hero, 250, KeyColour.Honey.Light);
        page.Body.Words("Win 15 levels before your rivals do!", 30, RaceLook.Sprint.Key).FromTop(0, 410);
        // Centred on the whole stack of lanes: 452 + 131 * 5 / 2 = 779.5.
        var goal = page.Body.Picture("race_finish").FromTop(232, TrackTop + VantrelRaceLine.Height * RaceLook.Lanes / 2);
        popup.GoalLine = goal.transform;
        // Shares the goal line's X of 232. The 15 is fixed text here and in the headline, while
        // the lanes scale their moves by RaceHelper.MaxScore, so a new goal has to be changed in
        // both.
        page.Body.Box("badge_honey", 60, 38).FromTop(232, TrackTop - 4).Words("15", 26, KeyColour.Honey, 50);
        for (var i = 0; i < RaceLook.Lanes; i++)
        {
            // The half puts Y in the middle of the lane: 517.5 for the first and 1041.5 for the
            // fifth.
            var y = TrackTop + VantrelRaceLine.Height * (i + .5f);
            popup.raceLineList.Add(VantrelRaceLine.Build(page.Body, i).FromTop(0, y));
            popup.rewardBoxList.Add(BaseRaceRewardBox.Build<VantrelRaceRewardBox>(page.Body, boxAt: new(-215, -16)).FromTop(306, y));
        }
        popup.AddControls(page);
    });
}

/// <summary>Balloons that rise towards the stars.</summary>
public class StarRaceProgressPopup : BaseRaceProgressPopup
{
    /// <summary>
    /// Just wider than the name card of 134 in StarRaceLine, so neighbouring cards keep a gap of 6.
    /// </summary>
    const float LanePitch = 140;

    protected override string TutorialPopupName => "StarRaceTutorialPopup";
    protected override RewardChestBase.EventType EventType => RewardChestBase.EventType.StarRace;
    protected override string PopupName => nameof(StarRaceProgressPopup);
    protected override IRaceHelper RaceHelper { get; } = new StarRaceAdapter();

    protected override ZelqResult InitBeforeSetData()
    {
        // Ranks follow the lane order here, 1 for the leftmost lane up to 5 for the last.
        foreach (var (i, lane) in raceLineList.Index())
            lane.SetRank(i + 1);
        return ZelqResult.Success;
    }

    [Template(nameof(StarRaceProgressPopup))]
    static GameObject Build() => EventFrame.Page<StarRaceProgressPopup>(RaceLook.Stars, (popup, page) =>
    {
        page.Body.Words("Collect 15 stars before your rivals do!", 28, RaceLook.Stars.Key).FromTop(0, 202);
        popup.GoalLine = page.Body.Picture("race_garland").FromTop(0, 350).transform;
        for (var i = 0; i < RaceLook.Lanes; i++)
        {
            // The division is between integers, 5 / 2 = 2, so the lanes stand at -280, -140, 0,
            // 140 and 280. They are centred only as long as the number of lanes is odd.
            var x = (i - RaceLook.Lanes / 2) * LanePitch;
            popup.rewardBoxList.Add(BaseRaceRewardBox.Build<StarRaceRewardBox>(page.Body, StarRaceRewardBox.BesideTrophy).FromTop(x, 280));
            popup.raceLineList.Add(StarRaceLine.Build(page.Body, i).FromTop(x, 0));
        }
        popup.AddControls(page);
    });
}

/// <summary>A name on a lane.</summary>
public class VantrelRaceProgressPopupPlayer : Component
{
    [Bound(Optional = true)] internal Label? userNameTMP;

    public ZelqResult SetUserName(string userName)
    {
        // A missing label is logged, yet the result is still Success, so a caller can't tell from
        // it whether the name is shown.
        if (userNameTMP == null)
            ZelqLogger.LogError("VantrelRaceProgressPopupPlayer :: SetUserName : userNameTMP is null");
        else
            userNameTMP.Text = userName;
        return ZelqResult.Success;
    }
}

/// <summary>A score on a lane.</summary>
public class VantrelRaceProgressPopupRacer : Component
{
    [Bound] internal Label progressTMP = null!;

    public void SetScore(int score) => progressTMP.SetNumber(score);
}
