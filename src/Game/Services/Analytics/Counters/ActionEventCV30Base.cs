/*
 * Ties a one-time event to the rises of a second counter. Start looks that counter up in
 * ActionEventManager and listens to its OnChangeValue; once its value reaches the boundary within
 * the first day, SetValue(1) stores the 1 and sends the bare key. The sealed classes below only
 * pair an event's key with that of the counter it follows.
 */
using static ZelqPlatform.AnalyticsBase.Constants;

namespace ZelqPlatform.AnalyticsBase;

/// <summary>Sends once, if another counter reaches a boundary on the first day. The boundary can be set from afar.</summary>
public abstract class ActionEventCV30Base(string key, string relatedEventKey) : ActionEventBase
{
    ActionEventBase? _relatedEvent;

    public override ActionEventType Type => ActionEventType.INST;

    public override CallResponsibility Responsibility => CallResponsibility.PLATFORM;

    public override string Key => key;

    public override bool UseSendWithOnChangeValue => false;

    public override bool UseInterpolation => false;

    public override bool UseFitToAllowedPostfix => false;

    public override bool UsePostfix => false;

    public override IReadOnlyList<int> AllowedPostfixes => [];

    public string RelatedEventKey => relatedEventKey;

    /// <summary>
    /// Read anew at each change, so a Config that arrives after Start still takes effect. Without
    /// one the first threshold of the related counter serves, for example 99 for PurchaseEvent.
    /// </summary>
    int BoundaryForSend
    {
        get
        {
            if (Config is not null)
                return Config.cv30BoundaryValue;
            ZelqLogger.Log("ActionEventCV30Base::BoundaryForSend _ config is null");
            return _relatedEvent!.FirstPostfixValue;
        }
    }

    public override int Start() => IsTimeout ? ZelqConstants.Fail : SetRelatedEvent();

    int SetRelatedEvent()
    {
        // The related counter must be registered by now, as the result is used without a null
        // check.
        _relatedEvent = ActionEventManager.GetActionEvent(RelatedEventKey);
        _relatedEvent!.OnChangeValue += OnChangeRelatedEvent;
        return ZelqConstants.Success;
    }

    void OnChangeRelatedEvent(string changedKey, int value)
    {
        // The time is checked again because a run may go on past the limit after Start. Later
        // rises call SetValue(1) too, but it refuses a value that isn't above the stored 1, so
        // nothing is sent twice, even in a later run.
        if (!IsTimeout && value >= BoundaryForSend)
            SetValue(1);
    }
}

public sealed class ClearLevelCV30Event() : ActionEventCV30Base(AEO_CV30_Events.CLEAR_LEVEL, AEO_Events.CLEAR_LEVEL);

public sealed class ContinueCV30Event() : ActionEventCV30Base(AEO_CV30_Events.CONTINUE, AEO_Events.CONTINUE);

public sealed class GainCoinPriceCV30Event() : ActionEventCV30Base(AEO_CV30_Events.GAIN_COIN_PRICE, AEO_Events.GAIN_COIN_PRICE);

public sealed class InterstitialCV30Event() : ActionEventCV30Base(AEO_CV30_Events.INTERSTITIAL, AEO_Events.INTERSTITIAL);

public sealed class PlayTimeCV30Event() : ActionEventCV30Base(AEO_CV30_Events.PLAY_TIME, AEO_Events.PLAY_TIME);

public sealed class PurchaseCV30Event() : ActionEventCV30Base(AEO_CV30_Events.PURCHASE, AEO_Events.PURCHASE);

public sealed class SessionCV30Event() : ActionEventCV30Base(AEO_CV30_Events.SESSION, AEO_Events.SESSION);

public sealed class UseCoinPriceCV30Event() : ActionEventCV30Base(AEO_CV30_Events.USE_COIN_PRICE, AEO_Events.USE_COIN_PRICE);

public sealed class VideoCV30Event() : ActionEventCV30Base(AEO_CV30_Events.VIDEO, AEO_Events.VIDEO);

/// <summary>The boundary of one counter.</summary>
public sealed class ActionEventConfig
{
    /// <summary>
    /// Has to be the key of the counter that sends, not of the one it follows, since the manager
    /// assigns Config by this key.
    /// </summary>
    public string key = "";
    public int cv30BoundaryValue;
}

/// <summary>Where the boundaries come from.</summary>
public abstract class ActionEventConfigHelper
{
    public abstract event Action<ActionEventConfigHelper>? OnFetchComplete;

    public abstract ActionEventConfig[] Configs { get; }

    public abstract void Init();
}
