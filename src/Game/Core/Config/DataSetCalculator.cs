namespace ZelqModule.Core;

/// <summary>Draws a player's data set. The same player always draws the same one from the same list.</summary>
[NonTryCatchable]
public class DataSetCalculator
{
    internal const string Failed = "데이터세트 계산에 실패했습니다. -> 마스터세트로 강제 전환됩니다.";

    public virtual DataSet Calculate(DataSetInfo info)
    {
        var index = UserUniqueIndex.GetUniqueIndex(info.dataSets.Sum(set => set.portion));
        var sum = 0;
        foreach (var set in info.dataSets)
            if (index < (sum += set.portion))
                return set;

        Debugger.Assert(false, Failed);
        return info.GetMasterSet();
    }
}

/// <summary>A player is new until the first update of the installed application.</summary>
[NonTryCatchable]
public class NewUserChecker
{
    public virtual bool IsNewUser() => Profile.CurrentVersion == Profile.InstallVersion;
}

[NonTryCatchable]
static class DataSetLookup
{
    public static DataSet? TryGetDataSet(this DataSetInfo info, string? postfix) => info.dataSets.Find(set => set.postfix == postfix);

    /// <summary>Two sets of that name are a mistake in the file, on which this fails.</summary>
    public static DataSet GetMasterSet(this DataSetInfo info) => info.dataSets.Single(set => set.postfix == DataSetManager.MasterSetName);
}
