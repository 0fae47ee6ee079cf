/*
 * Loads the list of data sets on first use and keeps it. Load accepts the file only if TryLoad can
 * read it and IsValid finds a master set in it; otherwise it takes GetDefaultInfo. The default is
 * kept like a real list, so a missing file is looked for again only by ReLoad.
 */
namespace ZelqModule.Core;

/// <summary>Reads the list of data sets; without a usable file there is only the master set.</summary>
[NonTryCatchable]
public class DataSetLoader
{
    public const string ResourceName = "datasetmanager";
    const string FilePath = "Assets/Resources/datasetmanager.json";

    DataSetInfo? dataSetInfo;

    public DataSetInfo DataSetInfo => dataSetInfo ??= Load();
    public DataSet[] Sets => [.. DataSetInfo.dataSets];
    public UpdateOption UpdateOption => DataSetInfo.updateOption;

    /// <summary>
    /// A handler that has already decided keeps its current set until it calculates again.
    /// </summary>
    public void ReLoad() => dataSetInfo = Load();

    protected virtual bool TryLoad(out DataSetInfo? info)
    {
        info = null;
        if (DataFile.Load(ResourceName) is not { Length: > 0 } text)
        {
            Debugger.Assert(false, FilePath + "에 파일이 없습니다.");
            return false;
        }

        if (Json.Default.TryRead(text, out info))
            return true;

        Debugger.Assert(false, text + "을 json으로 파싱하는 데 문제가 발생했습니다.");
        return false;
    }

    /// <summary>
    /// The update option stays at its zero value, MaintainDataSet. As a level set, the master also
    /// remains a candidate when only level sets are asked for.
    /// </summary>
    protected virtual DataSetInfo GetDefaultInfo() => new()
    {
        dataSets = [new DataSet { postfix = DataSetManager.MasterSetName, portion = 100, isLevelSet = true }],
    };

    protected virtual bool IsValid(DataSetInfo info)
    {
        if (info.dataSets is not { Count: > 0 })
        {
            Debugger.Assert(false, "데이터셋이 없습니다.");
            return false;
        }

        // The rules fall back on the master set, and GetMasterSet throws without one.
        var hasMaster = info.dataSets.Any(set => set.postfix == DataSetManager.MasterSetName);
        Debugger.Assert(hasMaster, "마스터 데이터셋이 있어야 합니다.");
        return hasMaster;
    }

    DataSetInfo Load() => TryLoad(out var info) && IsValid(info!) ? info! : GetDefaultInfo();
}
