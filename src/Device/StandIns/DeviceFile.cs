using System.Text.Json;

namespace Orbolo.Device;

/// <summary>What a stand-in keeps from run to run: a list, as a file in the folder "services" of the player's data.</summary>
sealed class DeviceFile<T>(string name) where T : class
{
    static readonly JsonSerializerOptions options = new()
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    readonly Lock disk = new();

    // Only the newest is written when several wait.
    T[]? jotted;

    string FilePath => Storage.PathOf(Path.Combine("services", name + ".json"));

    /// <summary>Read at first use. A damaged file counts as an empty one.</summary>
    internal List<T> Items => field ??= Read();

    internal bool Save() => Storage.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Items, options));

    /// <summary>For what is written often and can be lost: a worker does it.</summary>
    internal void Jot()
    {
        Volatile.Write(ref jotted, [.. Items]);
        var path = FilePath;
        Workers.Run(() => WriteJotted(path));
    }

    void WriteJotted(string path)
    {
        lock (disk)
        {
            if (Interlocked.Exchange(ref jotted, null) is not { } items)
                return;
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                File.WriteAllBytes(path, JsonSerializer.SerializeToUtf8Bytes(items, options));
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                EngineLog.Warning($"{path} can't be written: {exception.Message}");
            }
        }
    }

    List<T> Read()
    {
        if (Storage.Read(FilePath) is not { } bytes)
            return [];
        try
        {
            return [.. (JsonSerializer.Deserialize<List<T?>>(bytes, options) ?? []).OfType<T>()];
        }
        catch (JsonException exception)
        {
            EngineLog.Warning($"{FilePath} is damaged and starts empty: {exception.Message}");
            return [];
        }
    }
}
