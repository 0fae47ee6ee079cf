namespace ZelqPlatform.Core;

/// <summary>Listeners that are called one after the other. The first that fails ends the round.</summary>
public class BaseInterfaceList<T>
{
    protected readonly List<T> list = [];

    public int Add(T newItem)
    {
        list.Add(newItem);
        return ZelqConstants.Success;
    }

    public int Remove(T item)
    {
        list.Remove(item);
        return ZelqConstants.Success;
    }

    protected int Traverse(Action<T> updateZone)
    {
        foreach (var item in list)
            updateZone(item);
        return ZelqConstants.Success;
    }

    protected int Traverse<T1>(Action<T, T1> updateZone, T1 p1) => Traverse(item => updateZone(item, p1));

    protected int Traverse<T1, T2>(Action<T, T1, T2> updateZone, T1 p1, T2 p2) => Traverse(item => updateZone(item, p1, p2));
}
