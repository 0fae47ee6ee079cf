namespace ZelqModule.Core;

public delegate void ObjectRecuyclerChangedEventHandler(int available, int total);

/// <summary>Copies of one object, handed out by switching them on and given back by switching them off.</summary>
public class ObjectRecycler
{
    List<GameObject> objectList = [];

    public GameObject? parent;
    public GameObject? objectToRecycle;
    public int totalObjectsAtStart;

    /// <summary>Told after each hand-out and each single return.</summary>
    public event ObjectRecuyclerChangedEventHandler? onObjectRecyclerChanged;

    public ObjectRecycler() => Init();

    public ObjectRecycler(GameObject go, int totalObjectsAtStart) => Init(go, totalObjectsAtStart, null);

    public int Init() => Init(parent);

    public int Init(GameObject? newParent) => Init(objectToRecycle, totalObjectsAtStart, newParent);

    public int Init(GameObject? go, int count, GameObject? newParent)
    {
        objectList = [];
        objectToRecycle = go;
        parent = newParent;
        for (; count > 0; count--)
            Copy().SetActive(false);
        return ZelqConstants.Success;
    }

    /// <summary>The oldest free copy, or a new one when all are in use.</summary>
    public GameObject nextFree
    {
        get
        {
            var free = objectList.Find(item => !item.ActiveSelf).Live() ?? Copy();
            free.SetActive(true);
            fireRecycledEvent();
            return free;
        }
    }

    public int freeObject(GameObject objectToFree)
    {
        objectToFree.SetActive(false);
        return fireRecycledEvent();
    }

    public int freeAll()
    {
        foreach (var item in objectList)
            item.SetActive(false);
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    GameObject Copy()
    {
        var copy = objectToRecycle!.Copy(parent.Live()?.transform);
        objectList.Add(copy);
        return copy;
    }

    int fireRecycledEvent()
    {
        onObjectRecyclerChanged?.Invoke(objectList.Count(item => !item.ActiveSelf), objectList.Count);
        return ZelqConstants.Success;
    }
}
