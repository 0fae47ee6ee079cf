namespace Orbolo;

/// <summary>Closed.</summary>
public class WeeklyDerbyManager : Singleton<WeeklyDerbyManager>
{
    public ZelqResult ReportClear() => ZelqResult.Success;
}
