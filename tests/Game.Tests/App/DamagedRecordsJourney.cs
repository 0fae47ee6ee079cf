namespace Orbolo.Tests;

/// <summary>Whatever is wrong with a saved text, no feature breaks off, the director comes to its end and the rest stays.</summary>
public abstract class DamagedRecordsJourney(string damage) : Journey
{
    const int Level = 210, Coins = 777;

    /// <summary>These only read a text; when they fail, their callers go on as without one.</summary>
    static readonly string[] readers = ["CollectionRecords::Read", "::LoadPlayerProfile", "LiveOps::LoadSnapshot", "::StringToDateTime"];

    readonly List<string> thrown = [];
    string damaged = "nothing";

    [Fact]
    public void Each_in_turn_and_all_at_once()
    {
        Begin(new() { Level = Level, Coins = Coins });
        WinLevel();
        Quit();
        string[] keys = [.. Preferences.Keys.Where(static key => Preferences.GetText(key) != "")];
        var whole = Folder;
        foreach (var some in keys.Select(static key => new[] { key }).Append(keys))
        {
            Folder = CopyOf(whole);
            StartWithDamaged(some);
        }
        Assert.True(thrown.Count == 0, string.Join('\n', thrown));
    }

    protected override void BeforeStart() => Boundary.Swallowed = (operation, exception) =>
    {
        if (!readers.Any(operation.EndsWith))
            thrown.Add($"with {damaged} damaged, {operation}: {exception.Message}");
    };

    void StartWithDamaged(string[] keys)
    {
        damaged = keys.Length == 1 ? keys[0] : "all";
        Launch(saved: () => Array.ForEach(keys, key => Preferences.SetText(key, damage)));
        WaitUntil(static () => Scene.IsInLevelScene && !Scene.IsChanging, $"with {damaged} damaged the lobby doesn't come");
        Assert.True(Director.IsDirectorInit && PlayerInfo.HighestClearedLevelNumber == Level, damaged);
        Assert.True(keys.Contains("wallet_inventory") || Wallet.GetItemCount("coin") >= Coins, damaged);
        // What is damaged may be logged.
        Forgive("");
    }
}

public class GarbageRecordsJourney() : DamagedRecordsJourney("{\"garbage");

public class EmptyRecordsJourney() : DamagedRecordsJourney("");

public class ForeignRecordsJourney() : DamagedRecordsJourney("""{"version":7,"items":[1,2,3],"name":null}""");
