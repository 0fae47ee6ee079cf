namespace Orbolo;

// A turn from top to bottom:
//
//   match → (orb →) drop → (generate →) cloud → wing → (key and lock → drop → …) → end → clear, fail or idle
//
// While the end moves the board, fairies, orbs or lava may still come into play. Each of them leads through drop to the
// end again. What one phase leaves for a later one waits in the lists of the drop phase.

/// <summary>Waits for the player.</summary>
public class IdlePump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.IDLE;

    public override GamePump Next()
    {
        if (!PuzzleCtrl.isSolverRunning)
            return this;
        PC.ShootBySolver();
        return PC.Pump!;
    }
}

/// <summary>Pops what the shot matched.</summary>
public class MatchPump : GamePump
{
    bool isWait;
    float returnPopTime;
    float stuckTimer;
    bool isStuckLogSent;

    public override PUMP_STATE State => PUMP_STATE.MATCH;

    public override GamePump Next()
    {
        if (!isWait)
        {
            isWait = true;
            stuckTimer = 0;
            isStuckLogSent = false;
            PC.Match(cachedAdapterCallback);
            return this;
        }
        if (CountDownBelowZero(ref returnPopTime))
        {
            stuckTimer = 0;
            isStuckLogSent = false;
            return this;
        }
        if (PC.dropPump.fairies.Count > 0 && !PC.IsAllBubbleStable())
            return Stay("waiting IsAllBubbleStable");
        if (!PC.HasNoBubblesToWait())
            return Stay("waiting HasNoBubblesToWait");

        stuckTimer = 0;
        isStuckLogSent = false;
        PC.CreateAllCollectObjects();
        return Begin(PC.dropPump.orbBubbles.Count > 0 ? PC.orbPump : PC.dropPump);
    }

    GamePump Stay(string reason)
    {
        CheckAndLogIfStuck(ref stuckTimer, ref isStuckLogSent, nameof(MatchPump), reason);
        return this;
    }

    public override void OnCallback(float seconds) => returnPopTime = seconds > 0 ? seconds : returnPopTime;

    public override ZelqResult ResetPump()
    {
        isWait = false;
        returnPopTime = 0;
        stuckTimer = 0;
        isStuckLogSent = false;
        return ZelqResult.Success;
    }
}

/// <summary>Lets orbs strike.</summary>
public class OrbPump : StrikingPump
{
    public override PUMP_STATE State => PUMP_STATE.ORB;

    protected override void Strike() => PC.ActivateOrb(cachedAdapterCallback);
}

/// <summary>Lets fall what hangs on nothing, in one step.</summary>
public partial class DropPump : GamePump
{
    public override PUMP_STATE State => PUMP_STATE.DROP;

    public override GamePump Next()
    {
        PC.SetUnlinkBubbles();
        PC.Drop(dropBubbleSets, wingBubbleSets);
        if (fairies.Count > 0)
            PC.MoveFairyTransforms();
        return Begin(generatorSets.Count > 0 ? PC.generatePump : PC.cloudPump);
    }
}

/// <summary>Lets mystery hats throw their helpers.</summary>
public class GeneratePump : TimedPump
{
    public override PUMP_STATE State => PUMP_STATE.GENERATE;

    protected override bool AddsUp => true;

    protected override void Start() => PC.ActivateGenerators(cachedAdapterCallback);

    protected override GamePump Finish()
    {
        PC.CreateAllCollectObjects();
        return Begin(PC.cloudPump);
    }
}

/// <summary>Dissolves clouds that hold nothing.</summary>
public class CloudPump : TimedPump
{
    public override PUMP_STATE State => PUMP_STATE.CLOUD;

    protected override bool WaitsAtLeastOnce => true;

    protected override void Start()
    {
        PC.SetRemainCloudState();
        PC.CloudBubble(cachedAdapterCallback);
    }

    protected override GamePump Finish() => Begin(PC.wingPump);
}

/// <summary>Flies winged bubbles to their new places.</summary>
public class WingPump : GamePump
{
    bool isWait;

    public override PUMP_STATE State => PUMP_STATE.WING;

    public override GamePump Next()
    {
        if (!isWait)
        {
            isWait = true;
            PC.StartFly(PC.dropPump.wingBubbleSets);
            return this;
        }
        if (PC.grid.GetBubbles(BubbleState.Fly, isInScreen: false).Count > 0)
            return this;
        return Begin(PC.keyLockController.Matched.Count > 0 ? PC.keyLockPump : PC.endPump);
    }

    public override ZelqResult ResetPump()
    {
        isWait = false;
        return ZelqResult.Success;
    }
}

/// <summary>Opens locks whose keys were matched.</summary>
public class KeyLockPump : GamePump
{
    bool isWait;
    float returnPopTime;

    public override PUMP_STATE State => PUMP_STATE.KEY_LOCK;

    public override GamePump Next()
    {
        if (!isWait)
        {
            returnPopTime = PC.keyLockController.CheckMatched(PC);
            if (returnPopTime > 0)
            {
                isWait = true;
                return this;
            }
        }
        if (CountDown(ref returnPopTime))
            return this;

        PC.keyLockController.Reset();
        return Begin(PC.dropPump);
    }

    public override ZelqResult ResetPump()
    {
        isWait = false;
        returnPopTime = 0;
        return ZelqResult.Success;
    }
}

/// <summary>Moves the board and ends the turn.</summary>
public class EndPump : GamePump
{
    bool isWait;
    bool finished;
    int slides;

    public override PUMP_STATE State => PUMP_STATE.END;

    public override GamePump Next()
    {
        if (isWait)
            return finished && !PC.recyclerState.IsBusy ? GetNextPhaseOfEnd() : this;

        isWait = true;
        finished = false;
        if (PC.IsStart)
        {
            OnCallback(0);
            return this;
        }
        Slide();
        if (PC.dropPump.fairies.Count > 0)
            return Begin(PC.fairyPump);
        if (PC.dropPump.orbBubbles.Count > 0)
            return Begin(PC.orbPump);
        return PC.lavaPump.activatedLava || PC.grid.GetLavaBubbles().Count == 0 ? this : Begin(PC.lavaPump);
    }

    /// <summary>
    /// What flies off in between makes the board move again. The end of the earlier move mustn't let the player aim:
    /// the later one would then end during his next shot, which he could fire twice.
    /// </summary>
    void Slide()
    {
        var slide = ++slides;
        PC.BoardPosition(PC.IsStart, seconds =>
        {
            if (slide == slides)
                OnCallback(seconds);
        });
    }

    /// <summary>The board stands.</summary>
    public override void OnCallback(float seconds)
    {
        PC.ChangeShooterStateAfterMatch();
        finished = true;
    }

    public override ZelqResult ResetPump()
    {
        isWait = false;
        return ZelqResult.Success;
    }
}

/// <summary>Lets fairies fly to their targets.</summary>
public class FairyPump : StrikingPump
{
    readonly Dictionary<BubbleHandler, List<BubbleHandler>> cachedDropBubbleDict = [];

    public override PUMP_STATE State => PUMP_STATE.FAIRY;

    protected override void Strike()
    {
        cachedDropBubbleDict.Clear();
        PC.ActivateFairies(cachedDropBubbleDict, cachedAdapterCallback);
    }
}

/// <summary>Lets lava melt downward.</summary>
public class LavaPump : StrikingPump
{
    /// <summary>Once a turn.</summary>
    internal bool activatedLava;

    public override PUMP_STATE State => PUMP_STATE.LAVA;

    protected override bool AddsUp => true;

    protected override void Strike()
    {
        PC.ActivateLavaBubbles(cachedAdapterCallback);
        activatedLava = true;
    }

    public override ZelqResult ResetPump()
    {
        activatedLava = false;
        return base.ResetPump();
    }
}
