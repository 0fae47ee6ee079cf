namespace Quennick;

/// <summary>Stands for <see cref="AlarmAndroid"/> where a device schedules nothing: it only writes to the log.</summary>
public static class AlarmDummy
{
    public static int Register(
        int index, string title, string message, DateTime date, bool isSoundEnabled, bool bigText,
        string? pictureName, string? background) =>
        Note(nameof(Register));

    public static int Unregister(List<Alarm.Entry> unregisterEntrys, int index) => Note(nameof(Unregister));

    public static int AllUnregister(List<Alarm.Entry> entrys) => Note(nameof(AllUnregister));

    static int Note(string operation)
    {
        ZelqLogger.Log("Quennick.Alarm - " + operation);
        return ZelqConstants.Success;
    }
}
