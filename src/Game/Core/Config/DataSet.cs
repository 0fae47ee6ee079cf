namespace ZelqModule.Core;

/// <summary>One variant of the game's content, for tests of the level design. Two with equal fields are equal.</summary>
public record DataSet
{
    /// <summary>The variant's name; "MASTER" is the master set.</summary>
    public string postfix = "";

    /// <summary>Its weight in the draw.</summary>
    public int portion;

    /// <summary>It has level files of its own.</summary>
    public bool isLevelSet;
}

/// <summary>What happens to players after the first update of their application.</summary>
public enum UpdateOption
{
    MaintainDataSet = 0,
    MergeToMaster = 1,
    ShuffleAll = 2,
}

/// <summary>The file "datasetmanager". The order of the sets matters for the draw.</summary>
public class DataSetInfo
{
    public List<DataSet> dataSets = [];
    public UpdateOption updateOption;
}

public interface IDataSetChanged : ISubjectEvent
{
    void OnDataSetChanged(DataSet dataSet);
}
