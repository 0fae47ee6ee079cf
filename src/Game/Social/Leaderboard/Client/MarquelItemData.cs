namespace ZelqPlatform.Marquel;

/// <summary>An entry of a list with its rank, as rows show it.</summary>
public abstract class MarquelItemData
{
    /// <summary>From 1.</summary>
    public abstract int Rank { get; protected set; }

    public abstract int SetData(IResponseItemData? responseItemData, int rank);

    protected void CheckArguments(IResponseItemData? responseItemData, int rank)
    {
        if (rank < 1)
            Complain("rank is wrong (rank < 1)");
        if (responseItemData is null)
            Complain("responseItemData is null");
    }

    /// <summary>The record, if it is of the class that this item shows.</summary>
    protected T? Keep<T>(IResponseItemData? responseItemData) where T : class
    {
        if (responseItemData is not T)
            Complain("data is null");
        return responseItemData as T;
    }

    void Complain(string what) => Assertion.Check(false, $"Marquel :: {GetType().Name} :: SetData : {what}");
}
