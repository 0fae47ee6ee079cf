namespace ZelqModule.Utility;

/// <summary>Objects pinned under a key, for code that has no reference to them. An entry may outlive its object.</summary>
public class WhiteBoard : Singleton<WhiteBoard>
{
    readonly Dictionary<string, GameObject> boards = [];

    public int Write(string key, GameObject value)
    {
        boards[key] = value;
        return ZelqConstants.Success;
    }

    public int Erase(string key)
    {
        boards.Remove(key);
        return ZelqConstants.Success;
    }

    public GameObject? Read(string key) => boards.GetValueOrDefault(key);

    /// <summary>The component of this class on the pinned object, as long as that exists.</summary>
    public T? Read<T>(string key) where T : class => Read(key).Live()?.Get<T>();
}

/// <summary>A component that pins itself under the name of its class while it exists, and can so be found.</summary>
public abstract class WhiteBoardComponent<T> : Component where T : WhiteBoardComponent<T>
{
    protected static new string Name => typeof(T).Name;

    public static T? Instance => WhiteBoard.Instance.Read<T>(Name);

    protected override void OnCreate()
    {
        base.OnCreate();
        WhiteBoard.Instance.Write(Name, gameObject);
    }

    protected override void OnDestroy()
    {
        WhiteBoard.Instance.Erase(Name);
        base.OnDestroy();
    }
}
