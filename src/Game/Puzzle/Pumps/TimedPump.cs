namespace Orbolo;

/// <summary>A phase that starts an animation, waits for as long as that says, and then goes on.</summary>
public abstract class TimedPump : GamePump
{
    bool isWait;
    float waitTime;

    protected abstract void Start();

    protected abstract GamePump Finish();

    /// <summary>Times that are reported one after another add up; else the last one counts.</summary>
    protected virtual bool AddsUp => false;

    /// <summary>Without a time it still takes a frame more.</summary>
    protected virtual bool WaitsAtLeastOnce => false;

    public override GamePump Next()
    {
        if (!isWait)
        {
            isWait = true;
            Start();
            return this;
        }
        return (WaitsAtLeastOnce ? CountDownBelowZero(ref waitTime) : CountDown(ref waitTime)) ? this : Finish();
    }

    public override void OnCallback(float seconds)
    {
        if (seconds > 0)
            waitTime = AddsUp ? waitTime + seconds : seconds;
    }

    public override ZelqResult ResetPump()
    {
        isWait = false;
        waitTime = 0;
        return ZelqResult.Success;
    }
}

/// <summary>A phase whose strikes may change the moves left.</summary>
public abstract class StrikingPump : TimedPump
{
    int prevRemainCount;

    protected abstract void Strike();

    protected override void Start()
    {
        prevRemainCount = PC.remainCount;
        Strike();
    }

    protected override GamePump Finish()
    {
        if (PC.remainCount != prevRemainCount)
            PC.AnimateRemainCount(PC.remainCount - prevRemainCount);
        PC.CreateAllCollectObjects();
        return Begin(PC.dropPump);
    }
}
