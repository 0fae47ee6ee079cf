/*
 * Turns a WipeUpUserData record into the short-keyed form for the cloud and back. FromUserData
 * copies the plain values and packs the bool arrays into ints; ToUserData unpacks them, rebuilds
 * the record and validates it before handing it over. The two must change together, since the
 * flags are matched by position.
 */
using Newtonsoft.Json;
using static Orbolo.TokenRecords;

namespace Orbolo;

/// <summary>The season's record with short keys, as the cloud keeps it.</summary>
public class WipeUpCompactData
{
    public int v = 1;

    /// <summary>
    /// Populate makes a record without this key read as 0, not as the initializer's 1, and
    /// WipeUpManager.Log takes round version 0 for a legacy round.
    /// </summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int ev = 1;

    public long rs, re;
    public string? sk, es, ers;
    public LiveOpsGoalConfig.SavedGoals? lg;
    public int t, sc, cs, lr, rc, f;
    public string? sn;
    public int fv;

    public static WipeUpCompactData FromUserData(WipeUpUserData data) => new()
    {
        ev = data.eventInfoRoundVersion, rs = data.roundStartUtcTicks, re = data.roundEndUtcTicks,
        sk = data.seasonKey, es = data.eventInfoSeasonId, ers = data.eventInfoRecoveredSeasonId, lg = data.liveOpsGoals,
        t = data.tier, sc = data.score, cs = data.clearedStep, lr = data.lifeRope, sn = data.seasonSkinName,
        rc = EncodeBoolArray(data.stepRewardClaimed), fv = EncodeBoolArray(data.forcedViewSteps),
        f = EncodeBoolArray(
        [
            data.joined, data.introPopupShown, data.firstViewVfxPlayed, data.reachedTopBubbleShown,
            data.finishedBubbleShown, data.firstClearViewShown, data.firstFailViewShown,
        ]),
    };

    /// <summary>What is restored counts as seen.</summary>
    public WipeUpUserData ToUserData()
    {
        // The seven flags come back in the order in which FromUserData lists them; reordering one
        // side would give stored bits another meaning.
        var flags = DecodeBoolArray(f, 7);
        var data = new WipeUpUserData
        {
            eventInfoRoundVersion = ev, roundStartUtcTicks = rs, roundEndUtcTicks = re,
            seasonKey = sk, eventInfoSeasonId = es, eventInfoRecoveredSeasonId = ers, liveOpsGoals = lg,
            tier = t, score = sc, clearedStep = cs, lifeRope = lr, seasonSkinName = sn ?? "", lastSeenScore = sc, lastSeenLifeRope = lr,
            stepRewardClaimed = DecodeBoolArray(rc, WipeUpConfig.MaxStepNumber),
            forcedViewSteps = DecodeBoolArray(fv, WipeUpConfig.MaxStepNumber),
            joined = flags[0], introPopupShown = flags[1], firstViewVfxPlayed = flags[2], reachedTopBubbleShown = flags[3],
            finishedBubbleShown = flags[4], firstClearViewShown = flags[5], firstFailViewShown = flags[6],
        };
        data.Validate();
        return data;
    }
}
