/*
 * Decides whether the goal, token and pulse overrides in an event's params can be used, and builds
 * the pulse goals out of tier goals and step ratios. Groups lists the keys that an event may
 * override, and FaultOf walks them ladder by ladder for TryValidate. TryBuildPulseGoals writes its
 * results under the same keys and sends them through TryValidate, so built goals meet the same
 * rules as given ones. IsSupported judges a whole model, while Map runs the checks again before it
 * stores values, so a new rule belongs in the shared checks and not in IsSupported alone.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json.Linq;

namespace Orbolo;

// An override gives all goals of its event or none.
public static partial class LiveOpsGoalConfig
{
    const string Pulse = "ancient_pulse", Journey = "daily_quest_journey", Rush = "daily_quest_rush";
    const int HighestPulseGoal = (1 << 29) - 1, PulseTiers = 6, PulseSteps = 3, Milestones = 3;

    /// <summary>
    /// These names are part of the override keys, as in mission_PopBubble_stage_1, so renaming one
    /// makes FaultOf refuse documents that use the old key.
    /// </summary>
    static readonly string[] JourneyMissions =
        ["PopBubble", "ClearHardLevel", "ClearFirstTry", "CollectOrangeBubble", "GemDigStage", "UseBooster"];
    static readonly string[] RushMissions = ["DropBubble", "ClearFirstTry", "EarnCoin", "CollectSpark", "TidyMartStage", "UseBooster"];
    static readonly string[] CollectThemes = ["FillWithOrange", "DozirAzazev"];

    public static bool IsSupported(LiveOpsEventModel? model)
    {
        if (model?.Params is not { } given)
            return true;
        // A key that is written with a JSON null still yields a token, so it counts as given and
        // is refused.
        if (given["tokenOverrides"] is { } tokens && !TryValidateTokens(model.EventId, tokens, out _))
            return false;
        var goals = given["goalOverrides"];
        var finals = given["slotGoalByTier"];
        var ratios = given["stepRatios"];
        var hasPulseKeys = finals is not null || ratios is not null;
        // Pulse goals come from slotGoalByTier and stepRatios together, and one without the other
        // fails. The two forms exclude each other: goalOverrides is refused for pulse, and the
        // pulse keys for other events.
        return model.EventId == Pulse
            ? goals is null && (!hasPulseKeys || TryBuildPulseGoals(finals, ratios, out _, out _))
            : !hasPulseKeys && (goals is null || TryValidate(model.EventId, goals, out _));
    }

    /// <summary>The keys of an event's goals, one group for each ladder.</summary>
    public static IEnumerable<string[]> Groups(string eventId, bool includeMissions) => eventId switch
    {
        "wipe_up" => Enumerable.Range(1, 4).Select(tier => Keys($"tier_{tier}_step_", 1, 10)),
        Pulse => Enumerable.Range(1, PulseTiers).Select(tier => Keys($"tier_{tier}_step_", 1, PulseSteps)),
        "collect_event_weekday" or "collect_event_weekend" =>
            CollectThemes.Select(theme => Keys($"theme_{theme}_step_", 1, 20, "_primary")),
        Journey or Rush when includeMissions => (eventId == Journey ? JourneyMissions : RushMissions)
            .Select(mission => Keys($"mission_{mission}_stage_", 1, 4))
            .Prepend(Keys("milestone_", 0, Milestones)),
        Journey or Rush => [Keys("milestone_", 0, Milestones)],
        "team_battle" => [Keys("personal_", 1, 10)],
        "league" => [Keys("personal_", 0, 15)],
        _ => [],
    };

    /// <summary>
    /// The third argument is how many keys to make, not the last number: ("milestone_", 0, 3) gives
    /// milestone_0 to milestone_2.
    /// </summary>
    public static string[] Keys(string prefix, int first, int count, string suffix = "") =>
        [.. Enumerable.Range(first, count).Select(number => prefix + number + suffix)];

    public static bool TryValidate(string eventId, JToken? token, out string? error)
    {
        error = token is JObject goals ? FaultOf(eventId, goals) : "goalOverrides must be an object";
        return error is null;
    }

    [NonTryCatchable]
    static string? FaultOf(string eventId, JObject goals)
    {
        // Cumulative ladders hold running totals, so a goal must exceed the one before it: 10, 25,
        // 45 passes with a total of 45. Other ladders hold the amount of each step, so 10, 10, 10
        // passes and adds up to 30.
        var isCumulative = eventId is "wipe_up" or Pulse or Journey or Rush;
        var checkedKeys = 0;
        // A daily quest override has either the 3 milestones alone or these and all 6 missions of
        // 4 stages, 27 keys. A count in between fails at the first missing key.
        foreach (var group in Groups(eventId, includeMissions: goals.Count > Milestones))
        {
            long total = 0;
            foreach (var key in group)
            {
                if (PositiveOf(goals[key]) is not { } value || isCumulative && value <= total)
                    return $"{eventId}.goalOverrides.{key}: positive integer and valid stage order required";
                total = isCumulative ? value : total + value;
            }
            if (total > (eventId == Pulse ? HighestPulseGoal : int.MaxValue))
                return $"{eventId}.goalOverrides: total exceeds the supported score range";
            checkedKeys += group.Length;
        }
        // The keys of the groups were all found by now, so equal counts prove that there are no
        // unknown ones. An event without groups ends here with 0 and is refused, even for an empty
        // object.
        return checkedKeys > 0 && checkedKeys == goals.Count ? null : $"{eventId}.goalOverrides: unsupported or incomplete stage keys";
    }

    public static bool TryValidateTokens(string eventId, JToken? value, out string? error)
    {
        var keys = from layout in Enumerable.Range(0, 2)
                   from slot in Enumerable.Range(0, 5)
                   from stage in Enumerable.Range(0, 4)
                   select $"layout_{layout}_slot_{slot}_stage_{stage}";
        // 2 layouts of 5 slots with 4 stages make 40 keys. With exactly 40 entries and all
        // expected keys present, there is no room for an unknown one.
        var isWhole = eventId is Journey or Rush && value is JObject { Count: 40 } tokens
            && keys.All(key => PositiveOf(tokens[key]) is not null);
        error = isWhole ? null : "tokenOverrides requires 2 layouts, 5 slots and 4 stages of positive integer token rewards";
        return isWhole;
    }

    public static bool TryBuildPulseGoals(
        JToken? finalValues, JToken? ratioValues, [NotNullWhen(true)] out Dictionary<string, int>? goals, out string? error)
    {
        goals = null;
        error = "ancient_pulse: slotGoalByTier requires 6 positive integers; stepRatios requires 3 increasing ratios ending at 1";
        // The list pattern wants exactly three ratios, the first above 0 and the last exactly 1,
        // so a tier's last step is its full goal.
        if (NumbersOf(finalValues) is not { Length: PulseTiers } finals || NumbersOf(ratioValues) is not [> 0, _, 1] ratios)
            return false;
        if (!(ratios[0] < ratios[1] && ratios[1] < 1)
            || !finals.All(final => final is >= 1 and <= HighestPulseGoal && double.IsInteger(final)))
            return false;

        // Values are stored as long because PositiveOf accepts no other number type. MathF.Round
        // takes halves to the even number: a final of 10 with ratios 0.25, 0.5 and 1 gives 2, 5
        // and 10.
        var built = new JObject();
        for (var tier = 0; tier < PulseTiers; tier++)
            for (var step = 0; step < PulseSteps; step++)
                built[$"tier_{tier + 1}_step_{step + 1}"] = (long)MathF.Round((float)ratios[step] * (float)finals[tier]);
        // Rounding can make steps of a small tier equal or zero, so the result is checked again: a
        // final of 2 with ratios 0.3, 0.6 and 1 gives 1, 1, 2 and is refused.
        if (!TryValidate(Pulse, built, out _))
            return false;
        goals = built.Properties().ToDictionary(goal => goal.Name, goal => (int)goal.Value);
        error = null;
        return true;
    }

    /// <summary>
    /// Json.NET reads whole numbers as long, so 5 passes while 5.0 and "5" don't. The upper limit
    /// lets callers cast to int without loss.
    /// </summary>
    static long? PositiveOf(JToken? token) => token is JValue { Value: long value and >= 1 and <= int.MaxValue } ? value : null;

    static double[]? NumbersOf(JToken? token) =>
        token is JArray list && list.All(entry => entry is JValue { Value: long or double }) ? [.. list.Values<double>()] : null;
}
