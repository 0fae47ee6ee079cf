namespace ZelqModule.Utility;

/// <summary>Reads one JSON file of the game's data into a record.</summary>
public class JsonTextAssetLoader<T>(string path, T defaultInstance)
{
    /// <returns>False when there is no such file or it can't be read; the instance is then the default one.</returns>
    public bool TryLoad(out T? instance)
    {
        instance = defaultInstance;
        if (DataFile.Load(path) is not { } text)
            return false;

        if (Json.Fields.TryRead<T>(text, out var read))
        {
            instance = read;
            return true;
        }

        ColoredDebug.Log("Json 전환에 실패했습니다. " + text, DebugColor.Red);
        return false;
    }

    public int Save(T instance)
    {
        ColoredDebug.Log("Save works only inside the authoring tool.", DebugColor.Red);
        return ZelqConstants.Success;
    }
}

/// <summary>A data file that exists once as an object, read on first use.</summary>
public abstract class SingletonDataAsset<T> where T : SingletonDataAsset<T>, new()
{
    static T? instance;

    /// <summary>Nothing while the file is missing; the next read tries again.</summary>
    public static T? Instance => instance ??= LoadInstance();

    protected virtual void OnInitialize()
    {
    }

    protected abstract string GetPathUnderResourcesFolder();

    static T? LoadInstance()
    {
        if (DataFile.Load(new T().GetPathUnderResourcesFolder()) is not { } text || Json.Fields.Read<T>(text) is not { } loaded)
            return null;

        loaded.OnInitialize();
        return loaded;
    }
}
