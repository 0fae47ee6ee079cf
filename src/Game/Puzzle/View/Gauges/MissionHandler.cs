/*
 * Keeps the count towards a level's goal and shows it on a panel. Init picks the kind of goal:
 * butterflies if the level has a butterflyCount above zero, otherwise the bubbles that remain.
 * Icons sent by SetMission and butterflies flown by the other half of the class both end in
 * CountArrival, which raises count and calls MissionClear once targetCount is reached.
 * ApplyRestored sets the count directly and needs Init to have run, because it relies on level and
 * targetCount.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>The panel with the level's goal: bubbles left, or butterflies freed.</summary>
public partial class MissionHandler : Component
{
    const string butterflyMissionObj = "ButterflyMissionIcon";
    const string baseMissionObj = "MissionIcon";

    /// <summary>The goal's picture, and where all icons fly to.</summary>
    [Bound] internal Image missionSprite = null!;
    [Bound] internal Label missionText = null!;
    [Bound] internal GameObject checkIcon = null!;
    [Bound] internal Particles starParticle = null!;
    [Bound] internal float butterflyScale = 1;
    [Bound] internal float bubbleScale = 1;

    int targetCount;

    /// <summary>Butterflies or icons that have arrived.</summary>
    int count;
    Data.Level? level;
    readonly List<MissionIconHandler> missionIcons = [];

    /// <summary>
    /// False before the first Init too, since level is still null.
    /// </summary>
    bool IsButterflyMission => level is { butterflyCount: > 0 };

    public bool IsButterflyMissionCleared => IsButterflyMission && count >= targetCount;

    public int CollectedCount => count;

    /// <param name="remainCount">Coloured bubbles on the new board.</param>
    public ZelqResult Init(Data.Level _level, int remainCount)
    {
        // Comes before count is reset, so that a routine left from the earlier level can't add to
        // the new count.
        StopFlights();
        Tweens.Kill(transform);
        // A punch that was killed halfway would otherwise leave the panel at an odd size.
        transform.LocalScale = Vector3.One;
        level = _level;
        count = 0;
        if (IsButterflyMission)
        {
            gameObject.SetActive(true);
            targetCount = level.butterflyCount;
            ShowGoal("icon_butterflycount_l", butterflyScale);
            ShowCount();
        }
        else
        {
            targetCount = remainCount;
            ShowGoal("icon_bubblecount_L", bubbleScale);
            SetAllBurstMission(remainCount);
        }
        // Undoes what MissionClear did for an earlier level.
        checkIcon.SetActive(false);
        missionText.gameObject.SetActive(true);

        // An icon may have been destroyed already while its entry remained, hence the check for a
        // live one.
        foreach (var flying in missionIcons)
            Destroy(flying.Live()?.gameObject);
        missionIcons.Clear();
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void ShowGoal(string picture, float scale)
    {
        missionSprite.Sprite = SpriteCacheWrapper.Get(picture).Data;
        missionSprite.transform.LocalScale = new(scale);
        missionSprite.SetNativeSize();
    }

    [NonTryCatchable]
    void ShowCount() => missionText.Text = string.Create(CultureInfo.InvariantCulture, $"{count}/{targetCount}");

    /// <summary>For levels in which every bubble has to go.</summary>
    public ZelqResult SetAllBurstMission(int remainNormalBubble)
    {
        missionText.Text = remainNormalBubble.ToString(CultureInfo.InvariantCulture);
        return ZelqResult.Success;
    }

    public ZelqResult MissionClear()
    {
        checkIcon.SetActive(true);
        missionText.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>For a level that is taken up again.</summary>
    public ZelqResult ApplyRestored(int collected)
    {
        if (!IsButterflyMission)
            return ZelqResult.Success;
        // With a target of 10, a stored 12 becomes 10 and shows the check mark at once, while a
        // negative number becomes 0.
        count = Math.Clamp(collected, 0, targetCount);
        ShowCount();
        return count >= targetCount ? MissionClear() : ZelqResult.Success;
    }

    [NonTryCatchable]
    void CountArrival()
    {
        count++;
        ShowCount();
        // More icons than the target may arrive; MissionClear then runs again, which changes
        // nothing further.
        if (count >= targetCount)
            MissionClear();
    }

    /// <summary>An icon flies from a bubble to the panel and counts there.</summary>
    public ZelqResult SetMission(BubbleHandler bubble, Action? callback)
    {
        // Type, colour and place are read now, because the routine first waits 0.3 s and the
        // bubble may have moved or changed by then.
        StartRoutine(CoAnimationMission(bubble.bubbleInfo.t, bubble.bubbleInfo.c, bubble.transform.Position, callback));
        return ZelqResult.Success;
    }

    IEnumerator CoAnimationMission(int type, int color, Vector3 from, Action? callback)
    {
        yield return Wait.Seconds(0.3f);
        var isButterfly = type == (int)BubbleType.Butterfly;
        // In a butterfly level an ordinary bubble gets the butterfly template as well, but
        // SetMissionIcon then leaves its butterfly untouched. The sound on arrival goes by the
        // bubble's own type, the picture's scale by the template.
        var isButterflyIcon = IsButterflyMission || isButterfly;
        var taken = PoolWrapper.GetItem<MissionIconHandler>(isButterflyIcon ? butterflyMissionObj : baseMissionObj);
        if (taken.HasError())
        {
            // The caller hears back even without an icon, though nothing is counted.
            callback?.Invoke();
            yield break;
        }

        var icon = taken.Data;
        icon.Name = "missionIcon";
        icon.transform.SetParent(transform);
        icon.transform.Position = from;
        icon.transform.LocalScale = Vector3.One;
        missionIcons.Add(icon);
        if (icon is ButterflyMissionIconHandler butterflyIcon)
            butterflyIcon.SetMissionIcon((BubbleType)type, (BubbleColor)color);
        icon.PlayAnimation(missionSprite.transform.Position, () =>
        {
            SoundWrapper.Play(isButterfly ? "butterfly_collect" : "mission_comp");
            // CheckAssert answers true when its condition fails, so this block runs for an icon
            // that still exists. The arrival is counted either way.
            if (!DebugWrapper.CheckAssert(icon != null, static () => "Mission.CoAnimationMission : missionIcon is null"))
            {
                missionIcons.Remove(icon);
                Destroy(icon.gameObject);
            }
            CountArrival();
            callback?.Invoke();
            starParticle.Restart();
            Tweens.Kill(missionSprite.transform);
            // Back to the scale for this kind of icon before the punch, so that quick arrivals
            // don't build on a picture that is still swollen.
            missionSprite.transform.LocalScale = new(isButterflyIcon ? butterflyScale : bubbleScale);
            Tween.PunchScale(missionSprite, 0.15f, 0.3f, vibrato: 1, elasticity: 1);
        });
    }
}
