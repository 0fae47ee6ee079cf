/*
 * Keeps the registered senders and decides which of them gets an event. LogEvent checks the
 * parameters, the consent and the quitting state, cleans the names, and lets Hand build a copy for
 * each sender whose type matches. On the main thread the copy is sent at once. On other threads it
 * waits in a queue that RestoreSavedAnalyticsInfos empties at the next pause or resume. User
 * properties, ad and purchase requests and settings go through ForEach to the senders that
 * implement the interface in question.
 */
using System.Collections.Concurrent;

namespace ZelqPlatform.AnalyticsBase;

/// <summary>Hands events to the senders that they are meant for, if the player has agreed.</summary>
public sealed partial class AnalyticsManager : IApplicationEventListener, IUserPropertyHolder
{
    /// <summary>An event from another thread, ready for one sender.</summary>
    public sealed record AnalyticsInfo(
        IAnalyticsSender sender, string eventName, EventParameters eventParameters, ANALYTICS_TYPE analyticsType);

    /// <summary>
    /// Adding or removing a sender while a loop over this list runs makes that loop throw, so a
    /// sender must not do so from its own callbacks.
    /// </summary>
    static readonly List<IAnalyticsSender> Senders = [];
    static readonly AnalyticsSenderComparer sameKind = new();
    /// <summary>
    /// Filled from any thread other than the main one. Its entries are already built, so only
    /// SendLog is left to do.
    /// </summary>
    static readonly ConcurrentQueue<AnalyticsInfo> analyticsInfos = new();

    internal int SenderCount => Senders.Count;

    /// <summary>
    /// Read anew for each call, so a change of consent counts from the next event on. Where no
    /// agreement is needed, the terms aren't looked at.
    /// </summary>
    static bool LacksConsent => Platform.IsNeedTargetingAdsAgree() && !Platform.IsTOSAgreed;

    internal bool AddSender(IAnalyticsSender sender)
    {
        if (Senders.Contains(sender, sameKind))
            return false;
        Senders.Add(sender);
        return true;
    }

    /// <summary>
    /// Compares by kind and not by reference, so another instance of the same kind removes the
    /// registered one.
    /// </summary>
    internal bool RemoveSender(IAnalyticsSender sender) => Senders.RemoveAll(known => sameKind.Equals(known, sender)) > 0;

    /// <summary>
    /// The value isn't remembered: a sender added later keeps its own interval.
    /// </summary>
    internal int SetLogInterval(int millisecond) => ForEach<IAnalyticsRequestableSender>(sender => sender.Interval = millisecond);

    internal int SetLogCountAtOnce(int count) => ForEach<IAnalyticsRequestableSender>(sender => sender.RequestCountAtOnce = count);

    /// <summary>
    /// True means that the event passed the checks, not that a sender took it: with no matching
    /// sender it is still true. An exception is logged and answered with false.
    /// </summary>
    internal bool LogEvent(string eventName, ANALYTICS_TYPE analyticsType, EventParameters? eventParameters)
    {
        try
        {
            if (!IsOkToSendLogEvent(eventName, analyticsType, eventParameters))
                return false;

            ZelqLogger.Log($"AnalyticsManager.LogEvent: START {eventName}, {analyticsType}");
            if (!TryValidateOrConvertKey(eventName, out var name))
                Assertion.Check(false, "eventName must contain only alphanumeric or underscore, eventName : " + eventName);
            // Changes the caller's own parameters, once, before the senders get their copies. Null
            // was refused above.
            eventParameters!.SafeDictToAlphaNumericOrUnderscore();
            // One shared bit is enough: an event of type 3 reaches senders of type 1 and of type
            // 2, but not one of type 4.
            foreach (var sender in Senders)
                if ((analyticsType & sender.AnalyticsType) != 0)
                    Hand(sender, name, eventParameters, analyticsType);
            return true;
        }
        catch (Exception exception)
        {
            ZelqLogger.Log($"AnalyticsManager.LogEvent::{exception.Message}, {exception.StackTrace}");
            return false;
        }
    }

    /// <summary>A sender that fails doesn't keep the others from their copies.</summary>
    static void Hand(IAnalyticsSender sender, string name, EventParameters parameters, ANALYTICS_TYPE analyticsType)
    {
        try
        {
            // Built before the thread is checked, so the sender names the values on the thread
            // that logs.
            var built = parameters.Build(sender);
            if (MainThread.IsCurrent)
                sender.SendLog(name, built, analyticsType);
            else
                analyticsInfos.Enqueue(new(sender, name, built, analyticsType));
        }
        catch (Exception exception)
        {
            Assertion.Check(
                false, $"AnalyticsManager.LogEvent:: sender.{sender.AnalyticsType} failed. {exception.Message}, {exception.StackTrace}");
        }
    }

    static bool IsOkToSendLogEvent(string eventName, ANALYTICS_TYPE analyticsType, EventParameters? eventParameters)
    {
        if (eventParameters is null)
        {
            Assertion.Check(false, "AnalyticsManager.LogEvent:: eventParameters is null " + eventName);
            return false;
        }
        // Comes before the backup, so that an event without consent isn't stored either.
        if (LacksConsent)
        {
            ZelqLogger.Log($"AnalyticsManager.LogEvent:: {eventName} is not sent without the player's consent");
            return false;
        }
        if (!BackupHandler.CanOccurCrash())
            return true;

        ZelqLogger.Log("AnalyticsManager.LogEvent::Stop to send a log due to a crash and backup log for Retry SendLog when restart app");
        // The answer is false although the event isn't lost: BackupHandler logs it again at the
        // next start.
        BackupHandler.BackupLogEvent(eventName, analyticsType, eventParameters);
        return false;
    }

    /// <summary>
    /// False doesn't mean that validKey is unusable: it then holds the converted name, such as
    /// "level_up_" for "level up!".
    /// </summary>
    static bool TryValidateOrConvertKey(string key, out string validKey)
    {
        validKey = key;
        if (AnalyticsUtils.IsAlphanumericOrUnderscore(key))
            return true;

        ZelqLogger.LogWarning(
            $"AnalyticsManager.TryValidateOrConvertKey:: key({key}) should be alphanumeric or underscore, the spaces will "
                + "be replaced with underscore");
        validKey = AnalyticsUtils.Convert2AlphanumericOrUnderscore(key)!;
        return false;
    }

    /// <summary>Without consent the value is still kept, but no service hears of it.</summary>
    internal int SetUserProperty(string key, string? value)
    {
        if (!TryValidateOrConvertKey(key, out var validKey))
            ZelqLogger.LogWarning("UserProperty Key must contain only alphanumeric or underscore, key : " + key);
        // Stored under the cleaned key and before the consent is checked, so GetUserProperty finds
        // the value either way.
        IUserPropertyHolder.UserProperty[validKey] = value;
        if (!LacksConsent)
            return ForEach<IUserPropertyListener>(listener => listener.OnSetUserProperty(validKey, value));

        ZelqLogger.Log("AnalyticsManager.SetUserProperty:: EU/US users who don't consent can not use SetUserProperty");
        return ZelqConstants.Fail;
    }

    internal int SendAdEventRequest(EventParameters? adEventParam)
    {
        if (!Senders.OfType<IAdEventSender>().Any())
            ZelqLogger.LogWarning(
                "AnalyticsManager.SendAdEventRequest: None of the Senders have been sent. Please check if any Senders have "
                    + "inherited from IAdEventSender");
        return ForEach<IAdEventSender>(sender => sender.SendAdEventRequest(adEventParam));
    }

    internal int SendPurchaseEventRequest(EventParameters? purchaseEventParam) =>
        ForEach<IPurchaseEventSender>(sender => sender.SendPurchaseEventRequest(purchaseEventParam));

    /// <summary>
    /// Senders that don't implement T are skipped, and the answer is Success even if none does.
    /// Unlike in Hand, an exception from one sender ends the loop and reaches the caller.
    /// </summary>
    static int ForEach<T>(Action<T> tell)
    {
        foreach (var sender in Senders.OfType<T>())
            tell(sender);
        return ZelqConstants.Success;
    }

    static void RestoreSavedAnalyticsInfos()
    {
        // Sends in the order of logging. An entry has left the queue before SendLog runs, so one
        // that throws isn't tried again.
        while (analyticsInfos.TryDequeue(out var info))
            info.sender.SendLog(info.eventName, info.eventParameters, info.analyticsType);
    }
}
