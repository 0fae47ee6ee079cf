/*
 * Listens to pool events and works out how many objects of each item should be made beforehand.
 * PoolRecorder keeps a timed history of counts, while PoolSimpleRecorder keeps only a running
 * count with its extremes. Both gather data in the event methods and write nothing until
 * WriteProfile is called. That method saves a profile as text and then a summary of WarmUpInfo
 * entries through PoolRecordManager, which can later apply the latest summary as the warm-up list.
 */
using System.Globalization;
using System.Text;

namespace ZelqModule.QNPool;

/// <summary>Counts what the pools are asked for, so that later runs can make as many objects beforehand.</summary>
public interface IPoolRecorder
{
    /// <summary>
    /// Writes two files, the profile and the summary; the returned code is that of the summary
    /// alone.
    /// </summary>
    int WriteProfile();
}

/// <summary>Keeps every single event.</summary>
public sealed class PoolRecorder : IPoolEvent, IPoolRecorder
{
    /// <summary>How many objects were out and how many lay in the pool after an event.</summary>
    readonly record struct Record(int activeCount, int inactiveCount, DateTime date);

    /// <summary>
    /// Each list is in order of events, and its last record is the current state on which the next
    /// one builds.
    /// </summary>
    readonly Dictionary<string, List<Record>> recordsDictionary = [];

    /// <summary>
    /// A new object is counted as lying in the pool first, even if it is about to be handed out.
    /// The OnGetItem that follows moves it across: (0, 1) becomes (1, 0).
    /// </summary>
    public int OnInstantiate(string itemName, InstantiateReason reason) => Append(itemName, 0, 1, new(0, 1, Time.LocalNow));

    public int OnGetItem(string itemName)
    {
        Debugger.Assert(recordsDictionary.ContainsKey(itemName), "item이 없습니다. " + itemName);
        Debugger.Assert(recordsDictionary[itemName][^1].inactiveCount > 0, "IsPrepared 상태의 아이템이 없습니다! " + itemName);
        return Append(itemName, 1, -1, default);
    }

    public int OnAbandon(string itemName) => Append(itemName, -1, 1, new(0, -1, Time.LocalNow));

    public int OnBeforeClearPool() => ZelqConstants.Success;

    public int OnClearPool()
    {
        // Append adds to the last record, so a zero record makes the counts start afresh after
        // clearing while the earlier history stays.
        foreach (var records in recordsDictionary.Values)
            records.Add(new(0, 0, Time.LocalNow));
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The two numbers are changes to the latest counts, not totals; an item without history gets
    /// the given first record instead. From (2, 1), a change of 1 and -1 gives (3, 0).
    /// </summary>
    int Append(string itemName, int active, int inactive, Record first)
    {
        if (recordsDictionary.TryGetValue(itemName, out var records))
            records.Add(new(records[^1].activeCount + active, records[^1].inactiveCount + inactive, Time.LocalNow));
        else
            recordsDictionary[itemName] = [first];
        return ZelqConstants.Success;
    }

    public int WriteProfile()
    {
        // Merges the items into one timeline. The sort is stable, so records of one item with the
        // same time keep their order.
        var rows = recordsDictionary.SelectMany(item => item.Value.Select(record => (item.Key, Record: record)))
            .OrderBy(row => row.Record.date).ToList();
        var text = new StringBuilder().AppendLine("date,itemName,activeCount,inactiveCount");
        foreach (var (itemName, record) in rows)
            text.AppendLine(string.Create(CultureInfo.InvariantCulture,
                $"{record.date:hh:mm:ss},{itemName},{record.activeCount:D},{record.inactiveCount:D}"));
        // The summary below takes the highest sum of both counts in any one record: (2, 1), (3, 1)
        // and (0, 0) give 4.
        PoolRecordManager.WriteRecord("pool_deep_profile", text.ToString());

        // The most objects that an item ever had.
        return PoolRecordManager.WriteSummary([.. rows.GroupBy(row => row.Key).Select(item =>
            new PoolSetting.WarmUpInfo
            {
                itemName = item.Key,
                count = item.Max(row => row.Record.activeCount + row.Record.inactiveCount),
            })]);
    }
}

/// <summary>Keeps three numbers for each item.</summary>
public sealed class PoolSimpleRecorder : IPoolEvent, IPoolRecorder
{
    sealed class Record
    {
        int count;

        public int Max { get; private set; }
        public int Min { get; private set; }

        /// <summary>
        /// Setting the count updates both extremes as well. They start at 0, so Max never falls
        /// below 0 and Min never rises above it: from 0, the values 1, 2, 1 leave Max 2 and Min 0.
        /// </summary>
        public int Count
        {
            get => count;
            set => (count, Max, Min) = (value, Math.Max(Max, value), Math.Min(Min, value));
        }
    }

    readonly Dictionary<string, Record> recordsDictionary = [];

    /// <summary>
    /// Only taking and giving back move the count; making an object doesn't.
    /// </summary>
    public int OnInstantiate(string itemName, InstantiateReason reason) => ZelqConstants.Success;
    public int OnGetItem(string itemName) => Change(itemName, 1);
    public int OnAbandon(string itemName) => Change(itemName, -1);
    public int OnBeforeClearPool() => ZelqConstants.Success;
    public int OnClearPool() => ZelqConstants.Success;

    int Change(string itemName, int by)
    {
        // An item seen for the first time starts at 0, and the change is then applied to it like
        // any other.
        if (!recordsDictionary.TryGetValue(itemName, out var record))
            recordsDictionary[itemName] = record = new();
        record.Count += by;
        return ZelqConstants.Success;
    }

    public int WriteProfile()
    {
        var text = new StringBuilder().AppendLine("itemName,minTotal,maxTotal");
        foreach (var (itemName, record) in recordsDictionary)
            text.AppendLine($"{itemName},{record.Min},{record.Max}");
        PoolRecordManager.WriteRecord("pool_simple_profile", text.ToString());
        // Items whose count never rose above 0 are left out, since they would ask for no objects.
        return PoolRecordManager.WriteSummary(
        [
            .. recordsDictionary.Where(item => item.Value.Max > 0)
                .Select(item => new PoolSetting.WarmUpInfo { itemName = item.Key, count = item.Value.Max }),
        ]);
    }
}
