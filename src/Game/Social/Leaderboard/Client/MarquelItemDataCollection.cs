/*
 * Turns an array of service records into ranked rows and picks out the player's own. The
 * constructor and Update take the same path: the old rows go, then each record becomes a new row,
 * ranked by its place in the array and tested by IsMine. The sealed classes supply only the row
 * type and that test.
 */
namespace ZelqPlatform.Marquel;

/// <summary>What the game needs of any list.</summary>
public interface IMarquelItemDataCollection : IEnumerable
{
    List<MarquelItemData>? Datas { get; }

    MarquelItemData? MyItem { get; }
}

/// <summary>
/// One list in the service's order, and the player's own entry if he is in it.
/// It stays the same object when its list is new.
/// </summary>
public abstract class MarquelItemDataCollection<T> : IMarquelItemDataCollection where T : MarquelItemData, new()
{
    List<MarquelItemData>? datas;

    /// <summary>
    /// Runs IsMine before a subclass's own constructor body, so that test must not lean on state
    /// set there.
    /// </summary>
    protected MarquelItemDataCollection(IResponseItemData?[]? responseItemDatas) => Update(responseItemDatas);

    public T? MyItemData { get; protected set; }

    /// <summary>The list itself: the next update empties it.</summary>
    public List<MarquelItemData>? Datas => datas;

    public bool HasRank => MyItemData is not null;

    public bool HasData => datas is not null;

    MarquelItemData? IMarquelItemDataCollection.MyItem => MyItemData;

    public int Update(IResponseItemData?[]? responseItemDatas)
    {
        // Must come first: the next line sets MyItemData while it makes the rows, and a later
        // reset would wipe it.
        Reset();
        // ToList makes the rows at once, so MyItemData is known on return. Index 0 becomes rank 1,
        // and a null record isn't filtered out, so those after it keep their ranks. A null array
        // leaves HasData false; an empty one makes it true.
        datas = responseItemDatas?.Select(MarquelItemData (data, i) => CreateItemDataAndCheckMine(data, i + 1)).ToList();
        return ZelqConstants.Success;
    }

    public IEnumerator GetEnumerator() => new CustomEnumerator(datas);

    protected int Reset()
    {
        datas?.Clear();
        MyItemData = null;
        return ZelqConstants.Success;
    }

    protected T CreateItemDataAndCheckMine(IResponseItemData? data, int rank)
    {
        var item = new T();
        item.SetData(data, rank);
        // If several rows match, the last one wins.
        if (IsMine(item))
            MyItemData = item;
        return item;
    }

    protected abstract bool IsMine(T? data);

    protected bool IsThere([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] T? data) =>
        data is not null || !Assertion.Fails(false, $"{GetType().Name} :: IsMine : data is null");

    /// <summary>Unlike a list's own, it simply ends when the list is emptied.</summary>
    sealed class CustomEnumerator(List<MarquelItemData>? datas) : IEnumerator
    {
        int position = -1;

        public object Current => datas![position];

        /// <summary>
        /// For two rows, position goes 0, 1 and then 2, which ends the loop. Count is read at each
        /// step, so a list emptied midway ends it too.
        /// </summary>
        public bool MoveNext() =>
            !Assertion.Fails(datas is not null, "Marquel :: CustomEnumerator :: datas is null") && ++position < datas.Count;

        public void Reset() => position = -1;
    }
}

public sealed class MarquelPlayerItemDataCollection(IResponseItemData?[]? responseItemDatas)
    : MarquelItemDataCollection<MarquelPlayerItemData>(responseItemDatas)
{
    protected override bool IsMine(MarquelPlayerItemData? data) => IsThere(data) && data.IsMe;
}

public sealed class MarquelFriendItemDataCollection(IResponseItemData?[]? responseItemDatas)
    : MarquelItemDataCollection<MarquelFriendItemData>(responseItemDatas)
{
    protected override bool IsMine(MarquelFriendItemData? data) => IsThere(data) && data.IsMe;
}

public sealed class MarquelTeamItemDataCollection(IResponseItemData?[]? responseItemDatas)
    : MarquelItemDataCollection<MarquelTeamItemData>(responseItemDatas)
{
    protected override bool IsMine(MarquelTeamItemData? data) => IsThere(data) && data.IsMyTeam;
}
