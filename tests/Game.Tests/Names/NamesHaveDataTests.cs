using System.Text.RegularExpressions;
using Mono.Cecil;
using Newtonsoft.Json.Linq;

namespace Orbolo.Tests;

/// <summary>
/// What the game looks up by name has to be there. <see cref="StringFlow"/> says how far a name is followed. Texts on templates
/// and pages have their own tests, and so have names in tables of data.
/// </summary>
public class NamesHaveDataTests : GameTest
{
    /// <summary>The dots of the Collection's rewards only count on the way to those above them.</summary>
    const string UnwatchedDot = "Collection/Reward";

    /// <summary>Themes of the Collection that only hold without its calendar, and a table that stands beside its rows.</summary>
    static readonly string[] unseenTexts = ["Holiday", "Magic", "Season", "seasons"];

    /// <summary>What a level notes beside spent items, the stand-in for an event's own token, and that table.</summary>
    static readonly string[] otherItems =
        [LevelNote.Blasted, LevelNote.WaitingSparks, LevelNote.FirstSuperBeam, LevelNote.QuestBooster, "minigame", "seasons"];

    static readonly ModuleDefinition game = ModuleDefinition.ReadModule(Path.Combine(AppContext.BaseDirectory, "Orbolo.Game.dll"));

    static readonly Lazy<StringFlow> flow = new(static () => new(game, IsLookUp, SaysPlain));

    static readonly Lazy<HashSet<string>> texts = new(static () =>
        [.. Directory.GetFiles(Path.Combine(ContentSources.Folder, "texts"), "English.json", SearchOption.AllDirectories)
            .SelectMany(static file => JObject.Parse(File.ReadAllText(file)).Properties().Select(static text => text.Name))]);

    static bool IsLookUp(MethodDefinition method) => method.DeclaringType.Name is
        nameof(LocalizationHelper) or nameof(LocalizedStringFormatter);

    /// <summary>Whether a flag says that a text is in the player's language already. Those of buttons never are.</summary>
    static bool SaysPlain(ParameterDefinition flag, int value, ParameterDefinition text) =>
        !text.Name.EndsWith("ButtonText", StringComparison.OrdinalIgnoreCase) && flag.Name.ToLowerInvariant() switch
        {
            "needlocalize" or "needlocalizing" or "localise" or "isuselocalization" => value == 0,
            "islocalized" => value == 1,
            _ => false,
        };

    static IEnumerable<StringFlow.Written> ArgumentsOf(string type, string parameter, params string[] methods) =>
        from method in game.GetTypes().Single(one => one.Name == type).Methods
        where methods is [] || methods.Contains(method.Name)
        from one in method.Parameters
        where one.Name == parameter
        from written in flow.Value.ArgumentsOf(method, one.Index)
        select written;

    static bool IsText(string words) => texts.Value.Contains(words.Replace("[newline]", "\n").Replace("\\n", "\n"));

    [Fact]
    public void Every_text_that_is_looked_up_is_in_the_tables()
    {
        var asked = ArgumentsOf(nameof(LocalizationHelper), "key")
            .Concat(ArgumentsOf(nameof(IndicatorWithMessage), "showMessage"))
            .ToList();
        Assert.Contains(asked, static text => text.Text == "Leaderboard");
        // The titles of products are written beside their ids.
        Refuse(asked.Where(static text => text.Text.Any(char.IsLetter) && !IsText(text.Text) && !unseenTexts.Contains(text.Text)
            && StoreInfo.GetItemTitleById(text.Text) == text.Text));
    }

    /// <summary>Only the sleeping tournament snores the same in every language.</summary>
    [Fact]
    public void No_text_of_the_tables_is_shown_without_a_look_up() =>
        Refuse(flow.Value.PlainTexts.Where(static text => text.Text.Any(char.IsLetter) && text.Text != "Zzz..." && IsText(text.Text)));

    static JObject ReadCatalogue() =>
        JObject.Parse(File.ReadAllText(Path.Combine(ContentSources.Folder, "data", "TillowScriptable.json")));

    /// <summary>The shop asks by them. "200 Coins" is "{0} Coins" in the tables.</summary>
    [Fact]
    public void Every_product_s_name_is_in_the_tables()
    {
        var names = ReadCatalogue()["shopItems"]!.Select(static product => (string)product["name"]!).ToHashSet();
        Assert.Contains("200 Coins", names);
        Assert.DoesNotContain(names, static name => !IsText(name) && !IsText(Regex.Replace(name, @"\d[\d,]*", "{0}")));
    }

    [Fact]
    public void Every_item_that_the_wallet_is_asked_for_is_in_the_catalogue()
    {
        var catalogue = ReadCatalogue();
        var items = catalogue["inventoryItems"]!.Select(static item => (string)item["id"]!).ToHashSet();
        var asked = ArgumentsOf(nameof(Wallet), "id").Concat(ArgumentsOf(nameof(Wallet), "inventoryItemId")).ToList();
        Assert.Contains(asked, static item => item.Text == "coin");
        Refuse(asked.Where(item => item.Text != "" && !items.Contains(item.Text) && !otherItems.Contains(item.Text)));
    }

    [Fact]
    public void Every_red_dot_that_is_set_shows_somewhere()
    {
        TestPictures.Add();
        var watched = new HashSet<string>();
        foreach (var template in Templates.All)
        {
            var made = template.Create(active: false);
            watched.UnionWith(made.AllInChildren<BadgeInitializer>(includeInactive: true).Select(static dot => dot.BadgePath));
            watched.UnionWith(made.AllInChildren<BadgeDataAssignor>(includeInactive: true).SelectMany(static dot => dot.paths));
            EngineObject.DestroyNow(made);
        }
        var set = ArgumentsOf(nameof(BadgeWrapper), "path", nameof(BadgeWrapper.TryAddAndUpdate), nameof(BadgeWrapper.SetDot))
            .Concat(ArgumentsOf(nameof(BadgeManager), "path", nameof(BadgeManager.AddBadge)))
            .ToList();
        Assert.Contains(set, static dot => dot.Text == "PiggyBank");
        Refuse(set.Where(dot => dot.Text != UnwatchedDot
            && !watched.Any(path => path == dot.Text || dot.Text.StartsWith(path + "/", StringComparison.Ordinal))));
    }

    static void Refuse(IEnumerable<StringFlow.Written> missing)
    {
        string[] lines = [.. missing.Select(static one => $"\"{one.Text}\" ({one.Where})").Distinct().Order()];
        Assert.True(lines.Length == 0, string.Join('\n', lines));
    }
}
