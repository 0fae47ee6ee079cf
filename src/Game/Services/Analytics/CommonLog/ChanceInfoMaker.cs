/*
 * Defines the makers that each measure one phase of an offer and fill their part of its log
 * record. A maker gets an OpenIn or StartIn at the start and an EndOut at the end, and passes over
 * messages of a type it doesn't expect; BuildUp then copies its values into a given ChanceInfo.
 * ChanceMaker times the offer while it stands open, and the ActionMaker types time the chosen
 * action. StartProcess, EndProcess and BuildUp have to come in this order, as the times are set
 * only at the end.
 */
namespace ZelqModule.CommonLog;

/// <summary>What the player did with an offer; <see cref="CHANCE"/> while he hasn't chosen.</summary>
public enum Classification { REWARD = 0, INTERSTITIAL = 1, IAP = 2, CHANCE = 3, USECOIN = 4 }

/// <summary>How an offer came to be shown.</summary>
public enum How { NONE = 0, START_EXPOSURE = 1, EVENT_EXPOSURE = 2, LACK_OF_COIN = 3, ICON_TOUCH = 4 }

/// <summary>
/// The logger itself goes from OPEN to START to DONE; END occurs only in the message that ends a
/// phase.
/// </summary>
public enum ChanceTimeStamp { OPEN = 0, START = 1, END = 2, DONE = 3 }

public static class ExtString
{
    /// <summary>
    /// The invariant form keeps the log the same in each culture; a Turkish one would give
    /// INTERSTITIAL dotless letters. USECOIN becomes usecoin.
    /// </summary>
    public static string ToLowerString(this Classification classification) => classification.ToString().ToLowerInvariant();

    public static string ToLowerString(this How how) => how.ToString().ToLowerInvariant();
}

/// <summary>The record of one offer, or a maker's part of it.</summary>
public sealed class ChanceInfo
{
    public string? classification = "", status = "", how = "", where = "", detailLocation = "", chanceTime = "", userCondition = "",
        holdingTime = "";
}

/// <summary>What a maker is told.</summary>
public interface IChanceInformative
{
    ChanceTimeStamp Time { get; }

    Classification Classification { get; }
}

public sealed record OpenIn(Classification Classification, How How, string? Where) : IChanceInformative
{
    public ChanceTimeStamp Time => ChanceTimeStamp.OPEN;
}

public sealed record StartIn(Classification Classification, string? DetailLocation) : IChanceInformative
{
    /// <summary>
    /// Always empty: an action has a DetailLocation, and the place of the offer comes with OpenIn.
    /// </summary>
    public string Where => "";

    public ChanceTimeStamp Time => ChanceTimeStamp.START;
}

public sealed record EndOut(Classification Classification, string? UserCondition) : IChanceInformative
{
    public ChanceTimeStamp Time => ChanceTimeStamp.END;
}

/// <summary>Measures one phase of an offer, and fills its part of the record.</summary>
public abstract class ChanceInfoMaker(Classification type)
{
    internal const string Success = "success";

    protected readonly ChanceInfo chanceInfo = new();
    protected readonly ChanceClock clock = new();

    public abstract int BuildUp(ChanceInfo info);

    internal abstract int StartProcess(IChanceInformative? info);

    internal abstract int EndProcess(IChanceInformative? info);

    /// <summary>
    /// Does nothing by default, so a phase's clock runs on through a pause unless its maker
    /// overrides this.
    /// </summary>
    public virtual void OnApplicationPause(bool isPaused)
    {
    }

    protected void Begin()
    {
        clock.WorkOn();
        chanceInfo.classification = type.ToLowerString();
        // Failure is assumed from the start; only an ActionMaker that ends with success changes
        // it.
        chanceInfo.status = "fail";
    }
}

/// <summary>The time for which the offer stands open, without pauses.</summary>
public sealed class ChanceMaker() : ChanceInfoMaker(Classification.CHANCE)
{
    public override int BuildUp(ChanceInfo info)
    {
        info.classification = chanceInfo.classification;
        info.status = chanceInfo.status;
        info.chanceTime = chanceInfo.chanceTime;
        info.how = chanceInfo.how;
        info.where = chanceInfo.where;
        // These belong to the action, whose maker writes after this one; in the other order its
        // values would be wiped.
        info.detailLocation = info.userCondition = info.holdingTime = "";
        return ZelqConstants.Success;
    }

    public override void OnApplicationPause(bool isPaused)
    {
        if (isPaused)
            clock.Stop();
        else
            clock.WorkOn();
    }

    internal override int StartProcess(IChanceInformative? info)
    {
        if (info is OpenIn open)
        {
            Begin();
            chanceInfo.how = open.How.ToLowerString();
            chanceInfo.where = open.Where;
        }
        return ZelqConstants.Success;
    }

    internal override int EndProcess(IChanceInformative? info)
    {
        // The UserCondition isn't used: an offer closed without a choice keeps the status fail.
        if (info is EndOut)
        {
            clock.Stop();
            chanceInfo.chanceTime = clock.CalcTime();
        }
        return ZelqConstants.Success;
    }
}

/// <summary>The time that the chosen action takes, also outside the game, and how it ends.</summary>
public abstract class ActionMaker(Classification type) : ChanceInfoMaker(type)
{
    public override int BuildUp(ChanceInfo info)
    {
        // The fields how, where and chanceTime are left as the chance part set them.
        info.classification = chanceInfo.classification;
        info.status = chanceInfo.status;
        info.detailLocation = chanceInfo.detailLocation;
        info.holdingTime = chanceInfo.holdingTime;
        return ZelqConstants.Success;
    }

    internal override int StartProcess(IChanceInformative? info)
    {
        if (info is StartIn start)
        {
            Begin();
            chanceInfo.detailLocation = start.DetailLocation;
            chanceInfo.where = start.Where;
        }
        return ZelqConstants.Success;
    }

    internal override int EndProcess(IChanceInformative? info)
    {
        if (info is not EndOut end)
            return ZelqConstants.Success;
        clock.Stop();
        chanceInfo.holdingTime = clock.CalcTime();
        chanceInfo.userCondition = end.UserCondition;
        // An exact comparison: null, an empty text or any other condition leaves the status at
        // fail.
        if (end.UserCondition == Success)
            chanceInfo.status = Success;
        return ZelqConstants.Success;
    }
}

/// <summary>
/// Copies no userCondition into the record, so a reward that fails shows only by its status.
/// </summary>
public sealed class RewardMaker() : ActionMaker(Classification.REWARD);

public sealed class UseCoinMaker() : ActionMaker(Classification.USECOIN);

public sealed class IapMaker() : ActionMaker(Classification.IAP)
{
    /// <summary>
    /// Unlike a reward, a purchase also logs its condition, for instance the reason of a failure.
    /// </summary>
    public override int BuildUp(ChanceInfo info)
    {
        info.userCondition = chanceInfo.userCondition;
        return base.BuildUp(info);
    }
}

public sealed class InterstitialMaker() : ActionMaker(Classification.INTERSTITIAL)
{
    public override int BuildUp(ChanceInfo info)
    {
        base.BuildUp(info);
        info.how = chanceInfo.how;
        info.where = chanceInfo.where;
        info.userCondition = chanceInfo.userCondition;
        // Has to come after base.BuildUp, which would otherwise put detailLocation back.
        info.detailLocation = info.chanceTime = "";
        return ZelqConstants.Success;
    }
}
