/*
 * Adds a record's event name and its id, as text, to its log.
 */
namespace ZelqPlatform.Diagnostics;

public static partial class FastlogLight
{
    static void AddInstallFacts(LogSchema schema)
    {
        schema.Log.Add("event", schema.EventName);
        schema.Log.Add("log_guid", schema.LogSchemaId.ToString());
    }
}
