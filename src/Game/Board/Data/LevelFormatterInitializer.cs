/*
 * Registers a binary formatter for the level, its parts and its lists by setting FormatterBase's
 * Default for each type. Init does this once, and later calls return success at once.
 */
namespace Orbolo;

/// <summary>Makes level records readable and writable in their binary form. Once, before the first level.</summary>
public static class LevelFormatterInitializer
{
    static bool isInitialized;

    public static ZelqResult Init()
    {
        ZelqLogger.Log("LevelFormatterInitializer.Init");
        if (isInitialized)
            return ZelqResult.Success;

        ZelqLogger.Log("LevelFormatterInitializer.Init::Start");
        Register<Data.Rizuzi, Data.Rizuzi.ZeroFormattableFormatter>();
        Register<Data.BoardCondition, Data.BoardCondition.ZeroFormattableFormatter>();
        Register<Data.RandomAssistsInfo, Data.RandomAssistsInfo.ZeroFormattableFormatter>();
        Register<Data.Level, Data.Level.ZeroFormattableFormatter>();
        // Default is separate for each closed type, so a list needs its own entry besides that of
        // its items.
        Register<List<Data.Rizuzi>, ListFormatter<Data.Rizuzi>>();
        Register<List<Data.RandomAssistsInfo>, ListFormatter<Data.RandomAssistsInfo>>();
        // Set last, so that a call after a failed one registers everything again.
        isInitialized = true;
        ZelqLogger.Log("LevelFormatterInitializer.Init::End");
        return ZelqResult.Success;
    }

    static void Register<T, TF>() where TF : FormatterBase<T>, new() => FormatterBase<T>.Default = new TF();
}
