namespace ZelqModule.QNPool;

/// <summary>The table "QNPoolSetting".</summary>
public sealed class PoolSetting
{
    public const string AssetName = "QNPoolSetting";

    /// <summary>Names of templates that have a pool from the start.</summary>
    public string?[] templates = [];

    /// <summary>Put before the names under which templates are looked for.</summary>
    public string templatePath = "";

    public List<WarmUpInfo> warmUpInfos = [];

    /// <summary>How many objects of a pool are made beforehand, and stay when pools are cleared with care.</summary>
    public sealed class WarmUpInfo
    {
        public string itemName = "";
        public int count;
    }
}
