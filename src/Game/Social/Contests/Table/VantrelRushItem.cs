namespace ZelqPlatform.VantrelRush.Template;

/// <summary>A table that hears of clicks on the rows below it.</summary>
public interface IVantrelRushItemClickListener
{
    void OnClickVantrelRushItem(VantrelItemData data, Vector2 pos, Vector2 upPos);
    void OnClickMyVantrelRushItem(VantrelItemData data);
}

/// <summary>A row of a ranked table. It comes from a pool, and shows many entries in its life.</summary>
public abstract class VantrelRushItem : Component, IPointerClick
{
    [NotCopied] public VantrelItemData? Data { get; private set; }

    /// <summary>The first reward of the entry's rank.</summary>
    [NotCopied] public RewardInfo? RewardInfo { get; private set; }

    /// <summary>A place of the row in the world, and one above it: a bubble opens beside them.</summary>
    public abstract Vector2 MyPosition { get; }

    /// <inheritdoc cref="MyPosition"/>
    public abstract Vector2 MyPositionUp { get; }

    public bool IsMyItem => Data?.UserId == TrovaneHelper.UserId;
    public bool HasTeam => Data is RankedItemData { HasTeam: true };

    public void OnPointerClick(PointerEvent e)
    {
        SoundWrapper.Play("common_button");
        if (Data is null || transform.GetComponentInParentRecursive<IVantrelRushItemClickListener>() is not { } listener)
            return;
        if (IsMyItem)
            listener.OnClickMyVantrelRushItem(Data);
        else
            listener.OnClickVantrelRushItem(Data, MyPosition, MyPositionUp);
    }

    public virtual ZelqResult SetData(VantrelItemData data, RewardInfo? rewardInfo)
    {
        Data = data;
        RewardInfo = rewardInfo;
        return SetActiveOnlyView(true);
    }

    /// <summary>All rewards of the entry's rank, for rows that show them.</summary>
    public virtual void SetRewardInfos(IReadOnlyList<RewardInfo> rewards) { }

    /// <summary>A hidden row stays active, and keeps its entry.</summary>
    public ZelqResult SetActiveOnlyView(bool isActive)
    {
        transform.LocalScale = isActive ? Vector3.One : Vector3.Zero;
        return ZelqResult.Success;
    }

    protected static void SetTextMaterial(Label text, bool isMe) => text.SetNumberLetters(isMe);

    protected static Vector2 PlaceOf(Component part) => new(part.transform.Position.X, part.transform.Position.Y);
}

/// <summary>Takes the rows of one kind from their pool, and gives them back.</summary>
public abstract class VantrelRushItemCreator
{
    /// <param name="data">None for a row that is filled later.</param>
    public abstract VantrelRushItem? Create(RectTransform parentRT, VantrelItemData? data, RewardInfo? rewardInfo);

    public virtual void Destroy(VantrelRushItem? item)
    {
        Assertion.Check(item != null, "VantrelRush :: VantrelRushItemCreator :: Destroy : item is null !");
        if (item != null)
            PoolWrapper.Abandon(item.gameObject);
    }

    protected virtual T? CreateInternal<T>(RectTransform parentRT, string templateName, VantrelItemData? data, RewardInfo? rewardInfo)
        where T : VantrelRushItem
    {
        var taken = PoolWrapper.GetItem<T>(templateName, parentRT);
        if (taken.HasError())
        {
            ZelqLogger.LogWarning($"VantrelRush :: VantrelRushItemCreator :: no row of {templateName}");
            return null;
        }

        var row = taken.Data;
        row.SetActiveOnlyView(true);
        if (data is not null)
            row.SetData(data, rewardInfo);
        return row;
    }
}
