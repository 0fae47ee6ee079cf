/*
 * Adds points to the team chest, the races, the league and the seasonal rush, and overrides the
 * unlock levels of the two races. The chest buttons share AddChestPoints, while the others call
 * their helper directly. RefreshChest brings the chest manager's state up to date and then redraws
 * the chest popup; it also runs after the bonus field is edited.
 */
using ZelqPlatform.BandChest;

namespace Orbolo;

/// <summary>Points for the team chest and for the ranked races.</summary>
public class BandChestCheatElement() : GameCheatElement("서버이벤트", 0x100)
{
    /// <summary>
    /// Looked up at each use and not kept, so the panel holds no reference to an earlier instance.
    /// </summary>
    static BandChestManager Chest => BandChestManager.Instance;

    [CheatIntInput("팀 체스트 클리어시 추가 획득 포인트 지정")]
    public int ClearBonusPoint
    {
        get => Chest.cheatPointBonus;
        set
        {
            // The bonus is stored at once, but the refresh runs on unawaited, so the popup may
            // follow a little later.
            Chest.cheatPointBonus = value;
            RefreshChest().Forget();
        }
    }

    [CheatText]
    public string RaceUnlockLevelInfo => $"주말레이스 오픈레벨: {VantrelRaceHelper.UNLOCK_LEVEL} / 스타레이스 오픈레벨: {StarRaceHelper.UNLOCK_LEVEL}";

    [CheatButton("팀 체스트 +1")] public void BandChestScore1() => AddChestPoints(1);
    [CheatButton("팀 체스트 +10")] public void BandChestScore10() => AddChestPoints(10);
    [CheatButton("팀 체스트 +100")] public void BandChestScore100() => AddChestPoints(100);
    [CheatButton("주말레이스 +1")] public void VantrelRaceScore1() => Cheats.AddRacePoint();
    [CheatButton("스타레이스 +1")] public void StarRaceScore1() => Cheats.AddStarRacePoint();
    [CheatButton("챔피언스리그 +10")] public void LeagueScore10() => Cheats.SubmitLeaguePoint(9);
    [CheatButton("챔피언스리그 +100")] public void LeagueScore100() => Cheats.SubmitLeaguePoint(99);
    [CheatButton("시즈널러시 +10")] public void SeasonalRushScore10() => VantrelRushHelper.CheatUpdateEventScore(10);
    [CheatButton("시즈널러시 +100")] public void SeasonalRushScore100() => VantrelRushHelper.CheatUpdateEventScore(100);
    /// <summary>
    /// An override set here can be replaced by the button for the other level, but this panel has
    /// none that clears it.
    /// </summary>
    [CheatButton("주말레이스 오픈레벨 40으로 변경")] public void SetVantrelRaceUnlockLevel40() => VantrelRaceHelper.UnlockLevelOverrideForTest = 40;
    [CheatButton("주말레이스 오픈레벨 47로 변경")] public void SetVantrelRaceUnlockLevel47() => VantrelRaceHelper.UnlockLevelOverrideForTest = 47;
    [CheatButton("스타레이스 오픈레벨 40으로 변경")] public void SetStarRaceUnlockLevel40() => StarRaceHelper.UnlockLevelOverrideForTest = 40;
    [CheatButton("스타레이스 오픈레벨 47로 변경")] public void SetStarRaceUnlockLevel47() => StarRaceHelper.UnlockLevelOverrideForTest = 47;

    static void AddChestPoints(int points)
    {
        Chest.UpdatePointAsync(points).Forget();
        RefreshChest().Forget();
    }

    static async Task RefreshChest()
    {
        // The redraw has to wait for this update, or the popup would draw its progress from the
        // previous state.
        await Chest.UpdateBandChestManagerState();
        OnTop<BandChestPopup>(static popup => popup.UpdateBandChestProgress());
    }

    [Template(nameof(BandChestCheatElement))]
    static GameObject Build() => Panel<BandChestCheatElement>();
}
