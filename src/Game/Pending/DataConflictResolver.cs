namespace Orbolo;

public class DataConflictResolver
{
    public static bool SelectServer { get; set; }
    public static bool HasUserResolvedConflict => false;
}
