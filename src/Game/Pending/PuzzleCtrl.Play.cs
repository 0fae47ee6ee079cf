/*
 * Gives the turn loop, the aim, the launcher, the items and the end of a level something to call,
 * with answers that keep the level at rest. Queries say that the board is stable and that nothing
 * is aimed, in flight or ready. Actions report success and leave the state as it was, and
 * coroutines and tasks are over at once. Live state is read just for the fail check, which goes by
 * remainCount, and for the shot log.
 */
namespace Orbolo;

// The outside of the launcher, the aim, the flight and the end of a level. Each line moves to its own file as it is built.
partial class PuzzleCtrl
{
    // Turn
    public IEnumerator CoPump() { yield break; }
    /// <summary>
    /// True like HasNoBubblesToWait, so a loop that waits for the board to settle passes at its
    /// first check.
    /// </summary>
    public bool IsAllBubbleStable() => true;
    public bool HasNoBubblesToWait() => true;

    // Touch
    public bool CanRefreshScreenLayout => false;
    /// <summary>
    /// Empty, in line with CanRefreshScreenLayout, which answers false.
    /// </summary>
    public void RefreshScreenLayout() { }
    public ZelqResult DirectionActive(bool isActive, BubbleHandler? shooter = null) => ZelqResult.Success;
    public ZelqResult GuideAreaActive(bool isActive) => ZelqResult.Success;
    public bool IsAiming => false;
    public ZelqResult TutorialGuide(Vector3 position) => ZelqResult.Success;

    // Aim
    public bool ShouldPark(Vector3 currentPosition, ref Vector3 direction, ref Vector3 nextPosition) => true;
    /// <summary>
    /// Puts nothing into pointPath: an empty list comes back empty, so success doesn't mean that a
    /// path was found. GetDestPosition leaves the list alone in the same way.
    /// </summary>
    public ZelqResult GetPointPath(List<Cell> pointPath, Vector3 currentPosition) => ZelqResult.Success;
    public ZelqResult GetDestPosition(List<Cell> pointPath) => ZelqResult.Success;
    public bool IsCheckNoParkingPoint(Cell point) => true;
    public bool IsLightningColllide(BubbleHandler shooter) => false;
    public bool IsCollidingBubble(Vector3 startPos, Vector3 endPos) => false;
    /// <summary>
    /// Zero whatever the points are, so a test such as distance &lt; radius passes for any positive
    /// radius.
    /// </summary>
    public static float CalcDistance(Vector3 a, Vector3 b, Vector3 c) => 0;
    public List<GameObject> GetShooterSlotObjects() => [];
    public BubbleHandler? GetGridPointObject(Cell point) => null;
    /// <summary>
    /// The result doesn't run in step with points: three cells give zero objects, not three nulls.
    /// Don't index it by the position of a cell.
    /// </summary>
    public List<GameObject> GetGridPointsObject(Cell[] points) => [];

    // Guide areas
    public ZelqResult ShowGuideArea(Cell point, BubbleHandler? shooter) => ZelqResult.Success;
    /// <summary>
    /// A new list for each call, so a caller may add to it without changing what the next caller
    /// gets.
    /// </summary>
    public List<Cell> CalculateMatchArea(Cell point, BubbleHandler shooter) => [];
    public bool IsColorChainQualifying(Cell point, BubbleHandler shooter) => false;
    public bool IsCsbTriggeredAt(Cell point, BubbleHandler shooter) => false;
    public static bool HasShooterGuideColor(BubbleType type) => false;
    public ZelqResult UpdateAimingEffect(bool isAiming, BubbleHandler? shooter) => ZelqResult.Success;

    // Gamepad, and what all ways to aim share
    public bool GamepadReady => false;
    public bool GamepadHasItem => false;
    public bool IsTouchAiming => false;
    public ZelqResult DirectionMove2(BubbleHandler shooter) => ZelqResult.Success;
    public ZelqResult HandleMouseTouchUp(BubbleHandler shooter) => ZelqResult.Success;

    // Flight
    public ZelqResult SetDestPosition(BubbleHandler shooter) => ZelqResult.Success;
    /// <summary>
    /// Success doesn't mean that a bubble left the launcher: IsShotFlying still answers false
    /// afterwards.
    /// </summary>
    public ZelqResult Shoot() => ZelqResult.Success;
    public ZelqResult Park() => ZelqResult.Success;
    public ZelqResult InterruptInFlightDotsForSlot(BubbleHandler? slot) => ZelqResult.Success;

    // Level end
    public bool TrySetClear() => false;
    public bool IsClear() => false;
    /// <summary>
    /// Goes by the moves alone and doesn't look at IsClear, so a caller for whom a win outranks a
    /// fail has to check the win first.
    /// </summary>
    public bool IsFailLevel() => IsOverMove();
    /// <summary>
    /// One move left is still a turn: remainCount 1 gives false, while 0 and anything below it give
    /// true.
    /// </summary>
    public bool IsOverMove() => remainCount < 1;
    public ZelqResult ExecuteBonusTime() => ZelqResult.Success;
    public ZelqResult Skip(bool fromEditor) => ZelqResult.Success;
    public ZelqResult ExecuteFail() => ZelqResult.Success;

    // Launcher
    public ZelqResult GenerateShooter(bool startGame, bool isChangeBallState) => ZelqResult.Success;
    /// <summary>
    /// The colours are neither read nor changed, so an empty list is accepted. No slot is filled
    /// either, and the result can't tell a caller that a shooter exists.
    /// </summary>
    public ZelqResult CreateShooter(bool startGame, List<int> colors, bool isChangeBallState) => ZelqResult.Success;
    public ZelqResult CreateNextShooter(bool startGame, List<int> colors, bool isContinue) => ZelqResult.Success;
    public ZelqResult CheckActiveShooter() => ZelqResult.Success;
    public ZelqResult UpdateShooterStates() => ZelqResult.Success;
    public ZelqResult ClearShooter() => ZelqResult.Success;
    public ZelqResult UpdateShooterAfterPump() => ZelqResult.Success;
    public ZelqResult GenerateShooterAfterItemFire() => ZelqResult.Success;
    public ZelqResult FlushPendingNestDots() => ZelqResult.Success;
    /// <summary>
    /// Null is accepted. The bubble isn't stored, so what was in the slot before stays there; the
    /// setters for the next, third, moving and item shooter below behave alike.
    /// </summary>
    public ZelqResult SetShooter(BubbleHandler? bubble) => ZelqResult.Success;
    public ZelqResult SetNextShooter(BubbleHandler? bubble) => ZelqResult.Success;
    public ZelqResult SetThirdShooter(BubbleHandler? bubble) => ZelqResult.Success;
    public ZelqResult SetMoveShooter(BubbleHandler? bubble) => ZelqResult.Success;
    public ZelqResult SetItemShooter(BubbleHandler? bubble) => ZelqResult.Success;
    /// <summary>
    /// Echoes the wish and remembers nothing: SetTripleSwap(true) returns true, but no later query
    /// can learn of it.
    /// </summary>
    public bool SetTripleSwap(bool isOn) => isOn;
    /// <summary>
    /// False for any type, as are the three type tests that follow, so code that branches on them
    /// takes its path for ordinary bubbles.
    /// </summary>
    public static bool IsItemBubble(BubbleType type) => false;
    public static bool IsBeamBubble(BubbleType type) => false;
    public static bool IsRecyclableShooter(BubbleType type) => false;
    public static bool IsColorSparkBall(BubbleType type) => false;
    public static bool IsChargeableShooter(BubbleHandler? bubble) => false;
    /// <summary>
    /// False together with CanOperateShooterSlot and IsReadyForNextShot, so input that waits for
    /// one of them is held back. IsShotFlying is false as well, so "not idle" is no proof of a shot
    /// in the air.
    /// </summary>
    public bool IsShooterIdle() => false;
    public bool CanOperateShooterSlot() => false;
    public bool IsReadyForNextShot => false;
    public bool IsButterflySuppressing => false;
    public bool IsShotFlying => false;
    /// <summary>
    /// Null means that no colour is known. Keep it apart from 0, which GetRandomNextShooterColor
    /// gives as a colour.
    /// </summary>
    public int? NextShooterColor => null;
    public int? ThirdShooterColor => null;
    /// <summary>
    /// Doesn't look at the list, so null and an empty list are fine. The result needn't be in the
    /// list: for 2 and 3 it is 0 too.
    /// </summary>
    public int GetRandomNextShooterColor(List<int>? colors) => 0;

    // Items
    public ZelqResult CreateItemShooter(Data.Rizuzi initShooter, bool isActiveCancle, bool isSuper) => ZelqResult.Success;
    public ZelqResult ItemCancel() => ZelqResult.Success;
    public ZelqResult PushShooter(Data.Rizuzi item, bool isSuper) => ZelqResult.Success;
    public ZelqResult BallChange(bool instant) => ZelqResult.Success;
    public ZelqResult BallFire(bool isActiveCancel, bool isSuper) => ZelqResult.Success;
    public ZelqResult BallBeam(bool isActiveCancle, bool isSuper) => ZelqResult.Success;
    public ZelqResult BallLightning(bool isActiveCancle) => ZelqResult.Success;
    public ZelqResult BallRainbow(bool isActiveCancle) => ZelqResult.Success;
    /// <summary>
    /// Normal reads as "no item in the launcher", and it stays so after the Ball calls above report
    /// success.
    /// </summary>
    public BubbleType CurrentItemType() => BubbleType.Normal;
    public ZelqResult SetAimDisable() => ZelqResult.Success;

    // Moves
    public ZelqResult GameStart() => ZelqResult.Success;
    public ZelqResult InitAddMove(int addMoveCount) => ZelqResult.Success;
    /// <summary>
    /// remainCount stays as it is: with 0 moves left, adding 5 reports success and IsOverMove still
    /// answers true.
    /// </summary>
    public ZelqResult AddMove(int addMoveCount, bool isContinue) => ZelqResult.Success;
    public ZelqResult ContinueAddItem(int count, string txId, string where, bool isSuper) => ZelqResult.Success;
    public ZelqResult ContinueGame() => ZelqResult.Success;
    public IEnumerator CoEndGame() { yield break; }

    // Boosters chosen before the level
    public bool CanReadyBooster(int count, out List<BubbleHandler>? bottomBubbles, out List<BubbleHandler>? bubbles) { bottomBubbles = bubbles = null; return false; }
    /// <summary>
    /// Takes lists that aren't null, but CanReadyBooster hands out null along with false, so ask
    /// that first and come here just when it says true. The task is already complete, so an await
    /// goes on without a pause.
    /// </summary>
    public Task<ZelqResult> ShowReadyBooster(bool isMagicBomb, bool isWaterBalloon, List<BubbleHandler> bottomBubbles, List<BubbleHandler> bubbles, bool consumeMagicBomb, bool consumeWaterBalloon) => Task.FromResult(ZelqResult.Success);
    public ZelqResult SetPendingReadyBooster(bool isMagicBomb, bool isWaterBalloon, bool consumeMagicBomb, bool consumeWaterBalloon) => ZelqResult.Success;
    public ZelqResult ForceClearBoardTween() => ZelqResult.Success;
    public ZelqResult PrepareTripleSwap() => ZelqResult.Success;
    public Task<ZelqResult> ShowTripleSwapAnimation() => Task.FromResult(ZelqResult.Success);

    // Combo texts and collected things
    public ZelqResult SetDropCombo() => ZelqResult.Success;
    /// <summary>
    /// The task is complete when it is returned; returnTime isn't waited for.
    /// </summary>
    public Task<ZelqResult> CoPopComboAnimationAsync(float returnTime) => Task.FromResult(ZelqResult.Success);
    public Task<ZelqResult> CoDropComboAnimationAsync(float returnTime) => Task.FromResult(ZelqResult.Success);
    public ZelqResult CreateAllCollectObjects() => ZelqResult.Success;
    public bool ShowDropCollectObject(int orangeDropCount, int seasonalDropCount, Vector3 spawnPos) => false;
    public ZelqResult CheckToGetSeasonlIcon(Transform targetPos) => ZelqResult.Success;
    public int GetCollectSeasonalDropCount(List<BubbleHandler> dropBubbles) => 0;
    public Task<ZelqResult> ShowRushPlayTutorialPopup(GameObject targetPos) => Task.FromResult(ZelqResult.Success);
    public ZelqResult ClearSeasonalHandler() => ZelqResult.Success;

    // Solver and developer tools
    public ZelqResult ShootBySolver() => ZelqResult.Success;
    public List<Cell> GetRocketAreaBubblePoints() => [];
    /// <summary>
    /// Even the given point is left out, so a caller that wants it in the area has to add it.
    /// </summary>
    public List<Cell> GetHorizontalPoints(Cell point) => [];
    public List<Cell> GetLeftUp(Cell point) => [];
    public List<Cell> GetRightUp(Cell point) => [];
    public ZelqResult ForceActivateSuperBeam() => ZelqResult.Success;
    public ZelqResult CheatBeamCharge() => ZelqResult.Success;
    public ZelqResult CheatBombCharge() => ZelqResult.Success;
    public ZelqResult CheatSetActiveDebugTexts(bool isActive) => ZelqResult.Success;
    public ZelqResult RecordShotLog() => ZelqResult.Success;
    /// <summary>
    /// Hands out the field through a read-only interface and makes no copy here. A caller that
    /// needs the entries of one moment should copy them.
    /// </summary>
    public IReadOnlyList<string> ShotLogEntries => _shotLogEntries;
}
