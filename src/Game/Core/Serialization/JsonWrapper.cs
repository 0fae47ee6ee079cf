namespace Orbolo;

/// <summary>The form of JSON in which features keep and send their records. Errors are the caller's.</summary>
[NonTryCatchable]
public static class JsonWrapper
{
    static readonly Json SerializerSettings = Json.Sparse;

    public static string Serialize<T>(T data) => SerializerSettings.Write(data);

    public static T? Deserialize<T>(string jsonStr) => SerializerSettings.Read<T>(jsonStr);
}
