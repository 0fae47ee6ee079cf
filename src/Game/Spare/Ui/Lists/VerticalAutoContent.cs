namespace ZelqModule.Utility;

/// <summary>Tells a <see cref="VerticalAutoContent"/> what to show, and keeps the objects that it doesn't need.</summary>
public interface IAutoContentGenerator
{
    void OnRelease(RectTransform item);
    RectTransform? OnInstantiate();
    void OnUpdateItemInfo(int index, RectTransform item);

    /// <summary>The height of the whole list.</summary>
    float GetTotalSize();

    float GetSize(int index);
}

/// <summary>
/// Makes the content of a scroll view a list that has objects only for what is in its window. Its pivot is its upper left corner.
/// </summary>
public class VerticalAutoContent : CustomUIBehaviour
{
    [Bound] internal RectTransform viewRectTransform = null!;

    readonly SortedDictionary<int, RectTransform> createdObjects = [];

    /// <summary>From the top of the content to the top of the first object, and to the foot of the last one.</summary>
    float displayedMin, displayedMax;

    /// <summary>The items that begin at these two places. Items that were passed over have no object, but count.</summary>
    int firstIndex, nextIndex;

    public IAutoContentGenerator? Generator { get; private set; }

    public int SetGenerator(IAutoContentGenerator? generator)
    {
        ClearCells();
        Generator = generator;
        RectTf.SizeDelta = new(0, generator?.GetTotalSize() ?? 0);
        return ZelqConstants.Success;
    }

    public int ClearCells()
    {
        ClearCreatedObjects();
        displayedMin = 0;
        displayedMax = 0;
        firstIndex = 0;
        nextIndex = 0;
        return ZelqConstants.Success;
    }

    public int ClearCreatedObjects()
    {
        foreach (var item in createdObjects.Values)
            Generator?.OnRelease(item);
        createdObjects.Clear();
        return ZelqConstants.Success;
    }

    protected override void OnLateUpdate() => UpdateItems();

    public virtual int UpdateItems()
    {
        if (Generator is null)
            return ZelqConstants.Success;
        var viewMin = Math.Max(0, RectTf.LocalPosition.Y);
        var viewMax = Math.Min(Generator.GetTotalSize(), viewMin + viewRectTransform.Size.Y);

        while (displayedMax < viewMax)
            Grow(ref displayedMax, NewItemAtEnd, viewMin, "displayedMax Must Increase");
        while (nextIndex > firstIndex && displayedMax - Generator.GetSize(nextIndex - 1) > viewMax)
            DeleteItemAtEnd();
        while (displayedMin > viewMin && firstIndex > 0)
            Grow(ref displayedMin, NewItemAtStart, viewMax, "displayedMin Must Decrease");
        while (nextIndex > firstIndex && displayedMin + Generator.GetSize(firstIndex) < viewMin)
            DeleteItemAtStart();
        return ZelqConstants.Success;
    }

    /// <summary>An item without a height would be added for ever.</summary>
    [NonTryCatchable]
    static void Grow(ref float edge, Func<float, int> add, float view, string complaint)
    {
        var before = edge;
        add(view);
        if (edge == before)
            throw new InvalidOperationException($"{complaint}: {edge}");
    }

    int NewItemAtEnd(float viewMin)
    {
        var size = Generator!.GetSize(nextIndex);
        if (displayedMax + size >= viewMin)
            CreateItem(nextIndex, displayedMax);
        displayedMax += size;
        nextIndex++;
        return ZelqConstants.Success;
    }

    int NewItemAtStart(float viewMax)
    {
        firstIndex--;
        displayedMin -= Generator!.GetSize(firstIndex);
        if (displayedMin <= viewMax)
            CreateItem(firstIndex, displayedMin);
        return ZelqConstants.Success;
    }

    int DeleteItemAtEnd()
    {
        nextIndex--;
        displayedMax -= Generator!.GetSize(nextIndex);
        return Release(nextIndex);
    }

    int DeleteItemAtStart()
    {
        displayedMin += Generator!.GetSize(firstIndex);
        return Release(firstIndex++);
    }

    int Release(int index)
    {
        if (createdObjects.Remove(index, out var item))
            Generator!.OnRelease(item);
        return ZelqConstants.Success;
    }

    /// <param name="height">From the top of the content to the top of the item.</param>
    int CreateItem(int itemIndex, float height)
    {
        if (Generator is null)
            throw new InvalidOperationException("Generator is null");
        var item = Generator.OnInstantiate().Live() ?? throw new InvalidOperationException($"Cannot Instantiate: {itemIndex}");
        createdObjects[itemIndex] = item;
        item.SetParent(RectTf, keepWorld: false);
        item.LocalPosition = new(RectTf.Size.X / 2, -(height + Generator.GetSize(itemIndex) / 2), 0);
        item.LocalScale = Vector3.One;
        item.gameObject.SetActive(true);
        Generator.OnUpdateItemInfo(itemIndex, item);
        return ZelqConstants.Success;
    }
}
