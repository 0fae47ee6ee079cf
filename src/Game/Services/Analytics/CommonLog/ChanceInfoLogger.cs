/*
 * Follows one offer from its opening to its end and sends at most one log record of it. The
 * constructor registers the logger and starts the maker for CHANCE; ChanceClassfication ends that
 * phase and starts the maker of the chosen action; EndProcessWith ends the current phase, has the
 * makers fill a ChanceInfo, sends it and unregisters. CurrentTimeOn goes from OPEN to START to
 * DONE, and after DONE further calls of these two methods do nothing. A logger that is never ended
 * stays registered.
 */
using static ZelqModule.CommonLog.Sending.Constants;
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

/// <summary>
/// The record of one offer: make it when the offer shows, call <see cref="ChanceClassfication"/> when the player picks an action,
/// and <see cref="EndProcessWith(string)"/> when that ends or the screen closes.
/// </summary>
public sealed class ChanceInfoLogger : ICommonLogger
{
    /// <summary>
    /// Each logger has makers of its own, since they hold the clock and the values of one offer.
    /// </summary>
    readonly Dictionary<Classification, ChanceInfoMaker> MakerOf = new()
    {
        [Classification.CHANCE] = new ChanceMaker(),
        [Classification.REWARD] = new RewardMaker(),
        [Classification.INTERSTITIAL] = new InterstitialMaker(),
        [Classification.IAP] = new IapMaker(),
        [Classification.USECOIN] = new UseCoinMaker(),
    };

    readonly bool isRepeat;

    /// <param name="isRepeat">It follows a purchase on a screen that stays open; closing that is no missed chance.</param>
    public ChanceInfoLogger(string? where, How how, bool isRepeat = false)
    {
        this.where = where;
        this.isRepeat = isRepeat;
        CommonLogEventSender.Register(this);
        Maker(CurrentState, "Open")?.StartProcess(new OpenIn(CurrentState, how, where));
    }

    public Classification CurrentState { get; private set; } = Classification.CHANCE;

    public string? where { get; }

    public string? CustomContent { get; set; } = "";

    internal ChanceTimeStamp CurrentTimeOn { get; private set; }

    bool IsChanceState => CurrentState == Classification.CHANCE;

    bool IsDoneTime => CurrentTimeOn == ChanceTimeStamp.DONE;

    bool IsProcessing => CurrentTimeOn is ChanceTimeStamp.OPEN or ChanceTimeStamp.START;

    public int ChanceClassfication(Classification classification, string? detailLocation)
    {
        if (IsDoneTime)
            return ZelqConstants.Success;

        CurrentState = classification;
        CurrentTimeOn = ChanceTimeStamp.START;
        // The opening's clock stops before the action's starts, so the two measured times don't
        // overlap.
        Maker(Classification.CHANCE, "End")?.EndProcess(new EndOut(Classification.CHANCE, ""));
        Maker(classification, "Start")?.StartProcess(new StartIn(classification, detailLocation));
        return ZelqConstants.Success;
    }

    /// <param name="userCondition">"success", or what went wrong.</param>
    public int EndProcessWith(string? userCondition = "")
    {
        if (IsDoneTime || Maker(CurrentState, "End") is not { } maker)
            return ZelqConstants.Success;

        maker.EndProcess(new EndOut(CurrentState, userCondition));
        CheckTimeForSendLogAndUnregister();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// A purchase that fails passes the name of its reason on as the condition.
    /// </summary>
    public int EndProcessWith(PurchaseOutput purchaseOutput) =>
        EndProcessWith(purchaseOutput.ok ? ChanceInfoMaker.Success : purchaseOutput.reason.ToString());

    /// <summary>
    /// Only the current phase hears of the pause: ChanceMaker stops its clock for it, the action
    /// makers let theirs run.
    /// </summary>
    public void OnApplicationPause(bool isPaused) => MakerOf[CurrentState].OnApplicationPause(isPaused);

    ChanceInfoMaker? Maker(Classification classification, string step)
    {
        if (!MakerOf.TryGetValue(classification, out var maker))
            Debugger.Warning($"chanceinfo maker is null, Do{step}ProcessWith will not progress");
        return maker;
    }

    void CheckTimeForSendLogAndUnregister()
    {
        // A repeated offer closed without a choice sends nothing, yet is still marked DONE and
        // unregistered below.
        if (IsProcessing && !(IsChanceState && isRepeat))
            SendLogOf(Manufacture());
        CurrentTimeOn = ChanceTimeStamp.DONE;
        CommonLogEventSender.Unregister(this);
    }

    ChanceInfo Manufacture()
    {
        var info = new ChanceInfo();
        // The order matters: the chance part blanks detailLocation, userCondition and holdingTime,
        // and the action then overwrites what it knows, such as the status. An interstitial goes
        // without the chance part.
        if (CurrentState != Classification.INTERSTITIAL)
            MakerOf[Classification.CHANCE].BuildUp(info);
        if (!IsChanceState)
            MakerOf[CurrentState].BuildUp(info);
        return info;
    }

    /// <summary>
    /// The values go by position, so their order is part of the event. CustomContent is read only
    /// now and may be set until the end; null is sent as NULL.
    /// </summary>
    void SendLogOf(ChanceInfo info) => Log(ChanceInfoEventName,
        info.classification ?? "", info.status ?? "", info.how ?? "", info.where ?? "", info.detailLocation ?? "",
        info.chanceTime ?? "", info.userCondition ?? "", info.holdingTime ?? "", TillowStage.StageName, CustomContent ?? "NULL");
}
