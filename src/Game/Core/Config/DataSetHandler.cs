/*
 * Picks the player's data set by rules and keeps it in currentSet. A set chosen by hand comes
 * first, then the draw for new users, then the update option of the file. CalculateManually and
 * ChangeToDataSet both go through Use, which records the name and sets the profile prefix, but
 * only ChangeToDataSet tells the listeners. The recorded name matters at a later start, when
 * MaintainDataSet looks it up.
 */
namespace ZelqModule.Core;

/// <summary>Decides which data set the player uses, remembers it and tells who listens when it changes.</summary>
[NonTryCatchable]
public class DataSetHandler(IRecorder? recorder = null, DataSetLoader? loader = null,
    DataSetCalculator? calculator = null, NewUserChecker? newUserChecker = null)
{
    const string LastSetKey = "LastDataSet";
    const string ManualSetKey = "DataSet_ManualSet";

    DataSet? currentSet;

    public SubjectManager Subject { get; } = new();
    public DataSetLoader Loader { get; } = loader ?? new();
    public DataSetCalculator Calculator { get; } = calculator ?? new();
    public NewUserChecker NewUserChecker { get; } = newUserChecker ?? new();
    public IRecorder Recorder { get; } = recorder ?? new PlayerPrefsRecorder();

    public DataSetInfo DataSetInfo => Loader.DataSetInfo;
    public UpdateOption UpdateOption => Loader.UpdateOption;
    public IEnumerable<DataSet> Sets => Loader.Sets;
    public IEnumerable<string> Postfixes => Sets.Select(set => set.postfix);

    /// <summary>Reading it before it was decided computes it and remembers nothing.</summary>
    public DataSet CurrentSet
    {
        get => currentSet ??= CalculateDataSetInternal();
        set
        {
            currentSet = value;
            Recorder.Set(LastSetKey, value.postfix);
        }
    }

    /// <summary>
    /// A set chosen by hand, which comes before all rules. An empty text lets the rules decide again, from the next start on.
    /// </summary>
    public string ManualPostfix
    {
        // The name is recorded even if no set has it. Such a name changes nothing now, and the
        // calculation passes over it.
        get => Recorder.Get(ManualSetKey, "")!;
        set
        {
            Recorder.Set(ManualSetKey, value);
            if (CurrentSet.postfix != value && DataSetInfo.TryGetDataSet(value) is { } set)
                ChangeToDataSet(set);
        }
    }

    public string GetPostfix() => CurrentSet.postfix;

    public DataSet GetCurrentSetInfo() => CurrentSet;

    public void CalculateManually() => Use(CalculateDataSetInternal());

    /// <summary>
    /// The set is in use before the listeners are called, so one that reads CurrentSet or the
    /// profile prefix already gets the new values.
    /// </summary>
    public void ChangeToDataSet(DataSet set)
    {
        Use(set);
        Subject.InvokeSubjects<IDataSetChanged>(listener => listener.OnDataSetChanged(set));
    }

    public void ChangeToNextDataSet(bool onlyLevelSet = false)
    {
        var candidates = Sets.Where(set => set.isLevelSet || !onlyLevelSet).ToList();
        // Sets are records and compare by their fields. After the last candidate comes the first;
        // a single candidate is its own successor, and nothing changes. Going through
        // ManualPostfix makes the step last beyond this run.
        if (candidates.NextOrFirst(CurrentSet) is { } next && next != CurrentSet)
            ManualPostfix = next.postfix;
    }

    void Use(DataSet set)
    {
        CurrentSet = set;
        Profile.SetPrefix("." + set.postfix);
    }

    /// <summary>
    /// The order of the checks is the order of precedence. A chosen name that is no longer in the
    /// file falls through to the rules.
    /// </summary>
    DataSet CalculateDataSetInternal()
    {
        var info = DataSetInfo;
        if (ManualPostfix is { Length: > 0 } chosen && info.TryGetDataSet(chosen) is { } manual)
            return manual;
        if (NewUserChecker.IsNewUser())
            return Calculator.Calculate(info);

        switch (info.updateOption)
        {
            case UpdateOption.ShuffleAll:
                // The draw is fixed for a player and a list, so this moves players only when the
                // list has changed.
                return Calculator.Calculate(info);
            case UpdateOption.MergeToMaster:
                return info.GetMasterSet();
            case UpdateOption.MaintainDataSet:
                // A recorded set that was since removed from the file, or no record at all, leads
                // to the master set.
                return info.TryGetDataSet(Recorder.Get(LastSetKey, DataSetManager.MasterSetName)) ?? info.GetMasterSet();
            default:
                Debugger.Assert(false, DataSetCalculator.Failed);
                return info.GetMasterSet();
        }
    }
}
