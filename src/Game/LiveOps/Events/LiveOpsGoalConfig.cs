using Newtonsoft.Json.Linq;

namespace Orbolo;

/// <summary>Goals that the document sets in place of an event's own. Every reader hands in its built-in value as the fallback.</summary>
public static partial class LiveOpsGoalConfig
{
    static readonly Dictionary<string, LiveOpsEvent<Params, Settings>> Events = [];

    public class Params
    {
        public JToken? goalOverrides;

        /// <summary>Of the daily quests.</summary>
        public JToken? tokenOverrides;

        /// <summary>Of Ancient Pulse: each tier's last goal, and the part of it at each step.</summary>
        public JToken? slotGoalByTier, stepRatios;
    }

    public class Settings
    {
        public Dictionary<string, int> Goals = [];
    }

    public class SavedGoal
    {
        public string Key = "";
        public int Value;
    }

    /// <summary>The goals that a season began with, for its own save.</summary>
    public class SavedGoals
    {
        public List<SavedGoal>? Goals = [];

        public int Resolve(string key, int fallback) =>
            Goals?.Find(goal => goal?.Key == key) is { Value: >= 1 } saved ? saved.Value : fallback;
    }

    [FailureValue(Member = nameof(fallback))]
    public static int Resolve(string eventId, string key, int fallback) => SettingsOf(eventId).Goals.GetValueOrDefault(key, fallback);

    [FailureValue(Neutral.Empty)]
    public static SavedGoals Capture(string eventId) =>
        new() { Goals = [.. SettingsOf(eventId).Goals.Select(goal => new SavedGoal { Key = goal.Key, Value = goal.Value })] };

    [NonTryCatchable]
    static Settings SettingsOf(string eventId) => (Events.GetValueOrDefault(eventId) ?? Declare(eventId)).Value;

    [NonTryCatchable]
    static LiveOpsEvent<Params, Settings> Declare(string eventId) =>
        Events[eventId] = new(
            eventId, LiveOpsAdoptionPolicy.NextCycle, () => new(), (snapshot, settings) => Map(eventId, snapshot.Params, settings));

    static Settings Map(string eventId, Params? given, Settings settings)
    {
        if (given is null)
            return settings;
        if (eventId == Pulse)
        {
            if (TryBuildPulseGoals(given.slotGoalByTier, given.stepRatios, out var goals, out _))
                settings.Goals = goals;
            return settings;
        }

        if (TryValidate(eventId, given.goalOverrides, out _))
            Add(given.goalOverrides!, "");
        if (TryValidateTokens(eventId, given.tokenOverrides, out _))
            Add(given.tokenOverrides!, "token_");
        return settings;

        void Add(JToken values, string prefix)
        {
            foreach (var (key, value) in (JObject)values)
                settings.Goals[prefix + key] = (int)value!;
        }
    }
}
