namespace Orbolo;

/// <summary>
/// The look of a bubble that sends small flying objects, its fairies, to others. When the bubble is matched it keeps its
/// place, makes the fairies, and lets each fly to a target.
/// </summary>
public class FairyHandler : Component
{
    /// <summary>Where the fairies wait around their place; there can't be more than three.</summary>
    readonly Vector3[] orgPos = [new(-0.124f, -0.0215f, -0.1f), new(0.08f, 0.095f, -0.1f), new(0.07f, -0.106f, -0.1f)];

    [Bound] internal GameObject fairyIdle = null!;
    [Bound(Optional = true)] internal Animator? anim;

    internal int fairyCount;

    /// <summary>Emptied one by one when they fly off.</summary>
    internal FairyPlayHandler?[] fairyPlayInstances = [];

    /// <summary>In the world.</summary>
    protected Vector3 childPos;

    /// <summary>It stays visible when its fairies leave, and they fly without a flare.</summary>
    public bool IsSpecialBubble { get; protected set; }

    public virtual ZelqResult Init(int count)
    {
        fairyCount = count;
        fairyPlayInstances = new FairyPlayHandler?[count];
        IsSpecialBubble = false;
        return ZelqResult.Success;
    }

    public ZelqResult ShowIdle()
    {
        fairyIdle.SetActive(true);
        return ZelqResult.Success;
    }

    public ZelqResult HideIdle(bool isForceHide)
    {
        if (!IsSpecialBubble || isForceHide)
            fairyIdle.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>The fairies will start from here.</summary>
    public ZelqResult SetChildPos()
    {
        childPos = transform.Position;
        return HideIdle(isForceHide: false);
    }

    public virtual ZelqResult SetNewChild() => ZelqResult.Success;

    protected ZelqResult SetNewChild(string soundName, string itemName)
    {
        ZelqLogger.Log("Called FairyHandler.SetNewChild");
        SoundWrapper.Play(soundName);
        for (var i = 0; i < fairyCount; i++)
        {
            var fairy = PoolWrapper.GetItem<FairyPlayHandler>(itemName, transform.Parent).Data;
            fairy.transform.Position = childPos + orgPos[i];
            fairy.transform.LocalScale = Vector3.One;
            fairy.transform.LocalAngles = Vector3.Zero;
            fairyPlayInstances[i] = fairy;
        }
        return ZelqResult.Success;
    }

    public virtual ZelqResult SetThunder() => ZelqResult.Success;

    public virtual ZelqResult FadeFairy(bool flag) => ZelqResult.Success;

    public virtual ZelqResult DropFairy()
    {
        fairyIdle.SetActive(false);
        return ZelqResult.Success;
    }

    public FairyPlayHandler?[] GetFairy() => fairyPlayInstances;

    public int GetFairyCount() => fairyCount;

    /// <summary>Each fairy flies to its own bubble. Answers how many seconds the last one takes.</summary>
    [FailureValue(0f)]
    public float FairyPlayAndGetDuration(List<BubbleHandler> hitBubbles, float offset)
    {
        var duration = 0f;
        for (var i = 0; i < fairyCount; i++)
        {
            if (fairyPlayInstances[i].Live() is not { } fairy)
                continue;
            if (i >= hitBubbles.Count)
            {
                DestroyFairyChild(i);
                break;
            }
            duration = fairy.PlayAndGetDuration(hitBubbles[i], offset, IsSpecialBubble);
            fairyPlayInstances[i] = null;
        }
        return duration;
    }

    public ZelqResult DestroyFairyChild(int index)
    {
        fairyPlayInstances[index].Live()?.FinishAndRecycle();
        fairyPlayInstances[index] = null;
        return ZelqResult.Success;
    }

    /// <summary>Fairies that found no target go too.</summary>
    public ZelqResult DestroyFairy()
    {
        for (var i = 0; i < fairyPlayInstances.Length; i++)
            DestroyFairyChild(i);
        PoolWrapper.Abandon(gameObject);
        return ZelqResult.Success;
    }

    public ZelqResult PlayFairyAnim(int hashKey)
    {
        anim.Live()?.Play(hashKey);
        return ZelqResult.Success;
    }

    public ZelqResult TriggerFairyAnim(int hashKey)
    {
        anim.Live()?.SetTrigger(hashKey);
        return ZelqResult.Success;
    }
}
