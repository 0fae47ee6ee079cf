using System.Globalization;
using System.Text;

namespace ZelqModule.QNPool;

/// <summary>The files of the recorders, in the player's folder: one more for each writing, by day.</summary>
public static class PoolRecordManager
{
    const string SummaryPrefix = "pool_warmup_info";

    public static int WriteSummary(List<PoolSetting.WarmUpInfo> warmUpInfos) =>
        WriteRecord(SummaryPrefix, Json.Default.WritePretty(warmUpInfos));

    public static int WriteRecord(string prefix, string content)
    {
        if (!Storage.Write(GetPath(prefix, CountOf(prefix)), Encoding.UTF8.GetBytes(content)))
            return ZelqConstants.Fail;
        return OpenRecordSavedFolder();
    }

    /// <summary>How many there are of today.</summary>
    static int CountOf(string prefix)
    {
        var index = 0;
        while (File.Exists(GetPath(prefix, index)))
            index++;
        return index;
    }

    static string GetPath(string prefix, int index) => Storage.PathOf(string.Create(CultureInfo.InvariantCulture,
        $"{prefix}_{Time.LocalNow:yyyyMMdd}{(index < 1 ? "" : $"_{index}")}.csv"));

    /// <summary>Of today; older ones don't count.</summary>
    static List<PoolSetting.WarmUpInfo>? ReadLatestSummary()
    {
        var count = CountOf(SummaryPrefix);
        Debugger.Assert(count > 0, "생성된 프로파일이 하나도 없습니다. 레코더를 먼저 실행해주세요.");
        return Json.Default.Read<List<PoolSetting.WarmUpInfo>>(File.ReadAllText(GetPath(SummaryPrefix, count - 1)));
    }

    public static int ApplyLatestWarmUpInfo()
    {
        Pool.SetWarmUpObjectInfosEditorOnly(ReadLatestSummary());
        return ZelqConstants.Success;
    }

    /// <summary>For the authoring tools.</summary>
    public static int OpenRecordSavedFolder() => ZelqConstants.Success;
}
