/*
 * Describes a named event and gathers its properties through a builder whose calls can be chained.
 * The overloads limit values to whole numbers, fractions, texts and truth values, and all end in
 * Set. RunOnGameThread, apart from that, hands an action to MainThread.
 */
namespace Orbolo.Device.Games;

/// <summary>An event for the player's statistics.</summary>
public sealed record PlayerGameEvent(string Name, IReadOnlyDictionary<string, object> Properties)
{
    public sealed class Builder(string eventName)
    {
        readonly Dictionary<string, object> properties = [];

        public Builder AddProperty(string key, long value) => Set(key, value);

        public Builder AddProperty(string key, double value) => Set(key, value);

        public Builder AddProperty(string key, string value) => Set(key, value);

        public Builder AddProperty(string key, bool value) => Set(key, value);

        /// <summary>
        /// Copied, so that further use of the builder can't change an event already built.
        /// </summary>
        public PlayerGameEvent Build() => new(eventName, new Dictionary<string, object>(properties));

        Builder Set(string key, object value)
        {
            // A key added twice keeps its last value.
            properties[key] = value;
            return this;
        }
    }
}

public static class PlayGamesHelperObject
{
    public static void RunOnGameThread(Action action) => MainThread.Post(action);
}
