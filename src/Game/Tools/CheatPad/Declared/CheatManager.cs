using System.Reflection;

namespace ZelqModule.CheatPad;

/// <summary>Gives a public method of a page, without arguments, a button in the "Cheat" tab while the page is shown.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatAttribute(string buttonName) : Attribute
{
    public string ButtonName { get; set; } = buttonName;
}

public sealed record CheatInfo(object caller, MethodInfo method, CheatAttribute attribute);

/// <summary>The declared cheats of the current page.</summary>
public sealed class CheatManager : Singleton<CheatManager>
{
    readonly OrderedDictionary<object, List<CheatInfo>> cheatInfos = new(ReferenceEqualityComparer.Instance);

    public int AddCheatButtons(object caller)
    {
        // Where no pad can show the buttons, no page pays for the search.
        if (!cheatInfos.TryAdd(caller, []) || !Orbolo.Define.IsCheatBuild)
            return ZelqConstants.Success;
        const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;
        foreach (var (method, attribute) in Declarations.OnMethods<CheatAttribute>(caller.GetType(), Public))
        {
            ZelqLogger.Log("attribute: " + attribute.ButtonName);
            cheatInfos[caller].Add(new(caller, method, attribute));
        }
        return ZelqConstants.Success;
    }

    public int RemoveCheatButtons(object caller)
    {
        cheatInfos.Remove(caller);
        return ZelqConstants.Success;
    }

    public List<CheatInfo> GetCheatInfos() => [.. cheatInfos.Values.SelectMany(static infos => infos)];
}
