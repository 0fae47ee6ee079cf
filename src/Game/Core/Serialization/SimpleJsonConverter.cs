namespace Orbolo;

/// <summary>How <see cref="SimpleJsonConverter"/> reads and writes.</summary>
public interface ISimpleJsonSerializer
{
    string Serialize(object? o);
    T? Deserialize<T>(string jsonString);
}

/// <summary>JSON for packages that don't want to depend on a particular reader and writer. Errors reach the caller.</summary>
[NonTryCatchable]
public static class SimpleJsonConverter
{
    static ISimpleJsonSerializer? serializer;

    /// <summary>The application's own, unless another one is set.</summary>
    public static ISimpleJsonSerializer? Serializer
    {
        get => serializer ??= new DefaultJsonSerializer();
        set => serializer = value;
    }

    public static string Serialize(object? o) => Serializer!.Serialize(o);

    public static T? Deserialize<T>(string jsonString) => Serializer!.Deserialize<T>(jsonString);
}

[NonTryCatchable]
public class DefaultJsonSerializer : ISimpleJsonSerializer
{
    [Startup(StartupPhase.BeforeFirstScene)]
    public static void Initialize() => _ = SimpleJsonConverter.Serializer;

    public string Serialize(object? o) => Json.Default.Write(o);

    public T? Deserialize<T>(string jsonString) => Json.Default.Read<T>(jsonString);
}
