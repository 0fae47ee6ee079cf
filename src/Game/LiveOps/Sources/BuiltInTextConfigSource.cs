/*
 * Reads the configuration text from a bundled data file, at the default path unless another is
 * given, and logs an error and returns null when the file isn't found.
 */
namespace ZelqModule.LiveOps;

/// <summary>The document that comes with the game.</summary>
public class BuiltInTextConfigSource(string resourcePath = BuiltInTextConfigSource.DefaultResourcePath) : ILiveOpsConfigSource
{
    public const string DefaultResourcePath = "LiveOps/liveops_config";

    readonly string _resourcePath = resourcePath;

    public virtual string? LoadRawJson()
    {
        var text = DataFile.Load(_resourcePath);
        if (text is null)
            ZelqLogger.LogError($"{nameof(BuiltInTextConfigSource)}::LoadRawJson not found. path:{_resourcePath}");
        return text;
    }
}
