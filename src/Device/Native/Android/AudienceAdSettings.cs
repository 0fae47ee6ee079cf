/*
 * Hands each setting, with the name of its method, to one shared StandIn.
 */
namespace Orbolo.Device.Android;

/// <summary>The settings of the social network's ads. They are only remembered.</summary>
public static class AudienceAdSettings
{
    public static StandIn StandIn { get; } = new();

    /// <summary>
    /// The brackets keep the array as one recorded value; without them its elements would be spread
    /// out as separate values.
    /// </summary>
    public static void setDataProcessingOptions(string[] options) => StandIn.Record(nameof(setDataProcessingOptions), [options]);

    public static void setDataProcessingOptions(string[] options, int country, int state) =>
        StandIn.Record(nameof(setDataProcessingOptions), options, country, state);

    public static void setMixedAudience(bool isMixed) => StandIn.Record(nameof(setMixedAudience), isMixed);
}
