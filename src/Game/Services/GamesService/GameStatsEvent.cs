/*
 * Describes one event for the player's statistics and the possible answers to recording it. The
 * builder checks the event name when it is made and each property as it is added, and remembers a
 * fault in a flag that makes Build return null. A finished event holds its own copy of the
 * properties. IsValid adds the one rule that can be judged only on the whole event: a progress
 * update needs its currentProgress. The checks log through Warn, whose false doubles as their
 * result.
 */
namespace ZelqPlatform.GameCenter;

public enum GameStatsRecordResult
{
    RecordedToSdk = 0,
    /// <summary>
    /// The caller learns nothing further: the recording runs later, and its own result reaches
    /// nobody.
    /// </summary>
    QueuedToMainThread = 1,
    QueuedUntilAuthenticated = 2,
    InvalidEvent = 3,
    UnsupportedPlatform = 4,
    QueueFull = 5,
    FailedToRecord = 6,
}

/// <summary>
/// An event for the player's statistics. Only the builder makes one, so its
/// name and properties are within the service's limits.
/// </summary>
public sealed class GameStatsEvent
{
    /// <summary>After the first fault it ignores everything and builds null.</summary>
    public sealed class Builder(string? eventName)
    {
        readonly Dictionary<string, object> _properties = [];
        /// <summary>
        /// A valid name stops the condition before Warn, so the flag stays false. For a bad name
        /// Warn logs and gives false, which is turned into true and sets the flag.
        /// </summary>
        bool _hasValidationError = !IsValidName(eventName, MaxEventNameLength) && !Warn(
            $"Game Stats event builder initialization failed: Event name cannot be empty or exceed {MaxEventNameLength} characters.");

        /// <summary>
        /// The four overloads are the only way in, which keeps the values to four types. An int
        /// argument lands here, widened to long.
        /// </summary>
        public Builder AddProperty(string name, long value) => SetProperty(name, value);

        public Builder AddProperty(string name, double value) => SetProperty(name, value);

        public Builder AddProperty(string name, string? value) => SetProperty(name, value);

        public Builder AddProperty(string name, bool value) => SetProperty(name, value);

        /// <summary>
        /// The name can't be null here: a null name has set the flag.
        /// </summary>
        public GameStatsEvent? Build() => _hasValidationError ? null : new(eventName!, _properties);

        Builder SetProperty(string name, object? value)
        {
            // The order matters: once the flag is set, nothing further is checked or logged, so a
            // faulty event gives one warning.
            _hasValidationError = _hasValidationError || !IsValidProperty(name, value) || !HasRoomFor(name);
            // A name that was added before gets the new value.
            if (!_hasValidationError)
                _properties[name] = value!;
            return this;
        }

        /// <summary>
        /// With 20 properties a known name may still change its value, but a 21st name is refused.
        /// </summary>
        bool HasRoomFor(string name) => _properties.Count < MaxPropertyCount || _properties.ContainsKey(name)
            || Warn($"A Game Stats event cannot contain more than {MaxPropertyCount} properties.");
    }

    public const int MaxEventNameLength = 50, MaxPropertyNameLength = 50, MaxPropertyCount = 20, MaxStringValueLength = 1024;
    public const string ProgressUpdateEventName = "progressUpdate", CurrentProgressPropertyName = "currentProgress";

    /// <summary>
    /// Compared exactly, case included: "id" is refused and "Id" is not.
    /// </summary>
    static readonly string[] ReservedPropertyNames = ["id", "count", "key", "value", "where", "from", "and", "or", "true", "false"];

    /// <summary>
    /// Copies the dictionary, so a builder used further can't change an event already built.
    /// </summary>
    GameStatsEvent(string eventName, Dictionary<string, object> properties) =>
        (EventName, Properties) = (eventName, new Dictionary<string, object>(properties));

    public string EventName { get; }

    /// <summary>Each is a long, a double, a bool or a string.</summary>
    public IReadOnlyDictionary<string, object> Properties { get; }

    /// <summary>The builder has checked all else.</summary>
    public bool IsValid() => IsValidProgressUpdate();

    /// <summary>An event of progress must say how far.</summary>
    bool IsValidProgressUpdate() => EventName != ProgressUpdateEventName || Properties.GetValueOrDefault(CurrentProgressPropertyName) switch
    {
        null => Warn("progressUpdate event must contain a currentProgress property."),
        long or string => true,
        _ => Warn("currentProgress must be a long or string value."),
    };

    /// <summary>
    /// Null and empty fail; a name of exactly maxLength characters passes, 50 for example, and 51
    /// fails.
    /// </summary>
    static bool IsValidName(string? value, int maxLength) => value is { Length: > 0 } && value.Length <= maxLength;

    static bool IsValidProperty(string name, object? value)
    {
        if (!IsValidName(name, MaxPropertyNameLength))
            return Warn($"Property name cannot be empty or exceed {MaxPropertyNameLength} characters.");
        if (ReservedPropertyNames.Contains(name))
            return Warn("Property name is reserved and cannot be used: " + name);
        if (value is null)
            return Warn("Game Stats property value cannot be null");
        // The pattern matches only strings over the limit, so numbers and bools pass, as does a
        // string of exactly 1024 characters.
        return value is not string { Length: > MaxStringValueLength }
            || Warn($"String property value cannot exceed {MaxStringValueLength} characters");
    }

    /// <summary>Always false.</summary>
    static bool Warn(string fault)
    {
        ZelqLogger.LogWarning(fault);
        return false;
    }
}
