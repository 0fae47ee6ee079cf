/*
 * Turns the vendor of the gamepad into button names and builds the labels that show them.
 * CreateHint places a label made by CreateText on a page element. GetText translates the words
 * around the names, from a table that is loaded on first use and kept until the language changes.
 */
namespace Orbolo;

// The names of the buttons, and hints that show them.
partial class GamepadInput
{
    /// <summary>The words of the guide in <see cref="hintLanguage"/>.</summary>
    static Dictionary<string, string>? localizedHints;
    static SystemLanguage? hintLanguage;

    static readonly Material hintLook = FontMaterial.Make("GamepadHint").Set(FontMaterial.Outline, 0.08f)
        .Set(FontMaterial.OutlineColour, Tint.Black);

    public static string ConfirmLabel => Label("B", "×", "A");
    public static string BackLabel => Label("A", "O", "B");
    public static string MoreMovesLabel => Label("X", "△", "Y");
    public static string UfoLabel => Label("Y", "□", "X");

    /// <summary>
    /// Asks for the vendor at each call, so a label already written keeps its old name. Without a
    /// live reader both checks fail and the third name is returned.
    /// </summary>
    static string Label(string nintendo, string playStation, string other) => IsNintendo ? nintendo : IsPlayStation ? playStation : other;

    public static Label CreateText(Transform parent, string value, int size)
    {
        var text = GameObject.Rect("GamepadHint", parent).Add<Label>();
        text.Text = value;
        text.FontSize = size;
        text.Align = TextAlign.Centre;
        text.IsRaycastTarget = false;
        text.Material = hintLook;
        return text;
    }

    /// <summary>Names the button for an element of the page, a little below its upper edge.</summary>
    public static Label CreateHint(Transform parent, string label)
    {
        var hint = CreateText(parent, label, 22);
        var place = hint.gameObject.rect;
        place.AnchorMin = place.AnchorMax = place.Pivot = new(0.5f, 1);
        place.AnchoredPosition = new(0, -12);
        place.SizeDelta = new(160, 32);
        return hint;
    }

    /// <summary>The word in the player's language; the key itself when there is none.</summary>
    [FailureValue(Member = nameof(key))]
    public static string GetText(string key)
    {
        var language = LocalizationHelper.GetLanguage();
        if (localizedHints is null || hintLanguage != language)
        {
            // The empty table is stored before the load, so a missing file yields the bare keys
            // and isn't looked for again until the language changes.
            localizedHints = [];
            hintLanguage = language;
            var name = ReservedLanguage.GetName(language);
            if (Assets.Load<TextAsset>($"Localization/{name}/Orbolo_Localization_{name}") is { } text
                && Json.Fields.Read<HintTable>(text.Text) is { } table)
                foreach (var (word, shown) in table.keys.Zip(table.values))
                    if (!string.IsNullOrEmpty(word) && !string.IsNullOrEmpty(shown))
                        localizedHints[word] = shown;
        }
        return localizedHints.GetValueOrDefault(key, key);
    }

    /// <summary>
    /// Keys and values pair up by index. Zip ends with the shorter list, pairs with an empty side
    /// are skipped, and a repeated key keeps its last text.
    /// </summary>
    sealed class HintTable
    {
        public List<string> keys = [];
        public List<string> values = [];
    }
}
