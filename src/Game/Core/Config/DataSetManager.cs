/*
 * Gives static access to one DataSetHandler, made on first use. At startup, after the first scene,
 * InitDataSet has the handler decide the set, record it and set the profile prefix. The other
 * members pass their calls on to the same handler.
 */
namespace ZelqModule.Core;

/// <summary>The data set that the player uses in this run.</summary>
[NonTryCatchable]
public static class DataSetManager
{
    public const string MasterSetName = "MASTER";

    static DataSetHandler? handler;

    static DataSetHandler Handler => handler ??= new();

    public static SubjectManager SubjectManager => Handler.Subject;
    public static DataSetInfo DataSetInfo => Handler.DataSetInfo;
    public static IEnumerable<DataSet> Sets => Handler.Sets;
    public static IEnumerable<string> Postfixes => Handler.Postfixes;

    public static string ManualPostfix
    {
        get => Handler.ManualPostfix;
        set => Handler.ManualPostfix = value;
    }

    /// <summary>
    /// The new handler has its own SubjectManager, so listeners of the former one don't move over.
    /// Nothing is decided until CalculateDataSet or a first read.
    /// </summary>
    public static void Initialize(DataSetHandler newHandler) => handler = newHandler;

    [Startup(StartupPhase.AfterFirstScene)]
    public static void InitDataSet() => CalculateDataSet();

    public static void CalculateDataSet() => Handler.CalculateManually();
    public static string GetPostfix() => Handler.GetPostfix();
    public static DataSet GetCurrentSetInfo() => Handler.GetCurrentSetInfo();
    public static void ChangeToNextDataSet(bool onlyLevelSet = false) => Handler.ChangeToNextDataSet(onlyLevelSet);
}
