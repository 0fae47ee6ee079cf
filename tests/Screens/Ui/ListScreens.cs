/*
 * Shows a pager with three cards above a table that claims 10,000 rows. The table asks for its row
 * count, row sizes and rows through handlers, and Row builds the one for a given index from the
 * two arrays and some arithmetic. No row data is stored, so the same index gives the same row each
 * time.
 */
namespace Orbolo.Screens;

/// <summary>Lists and pages, as screens with many things use them.</summary>
static class ListScreens
{
    static readonly string[] names = ["Nora", "Łukasz", "Mei", "Omar", "Ingrid", "Tomás", "Aiko", "Priya", "Jonas", "Zoë"];
    static readonly string[] faces =
    [
        "face_bear", "face_cat", "face_chick", "face_fox", "face_frog", "face_dog", "face_cow", "face_deer", "face_dolphin", "face_alien",
    ];

    [Screen("lists", Seconds = .4f)]
    internal static void Lists()
    {
        var page = (RectTransform)UiScreens.Begin();
        var panel = page.Panel(660, 1200);

        var pager = panel.Pager(580, 250).At(0, 420);
        foreach (var (picture, tone) in (( string, string)[])[("icon_gift", "card_honey"), ("icon_crown", "card_grape"), ("icon_rocket",
            "card_sky")])
            pager.Get<ScrollView>()!.Content!.Box(tone, 380, 200).Icon(picture, 130);

        var well = panel.Well(600, 760).At(0, -150);
        var table = well.Table(570, 730).At(0, 0);
        // The handlers have to be in place before RefreshAll, which asks them for the rows. It
        // resets the position and focuses index 4.
        table.OnGetTotalCellItemCount += static () => 10_000;
        table.OnGetCellItemSize += static _ => new(570, 92);
        table.OnGetCellItem += index => Row(table.Content!, index);
        table.RefreshAll(resetPos: true, focusIdx: 4);
    }

    /// <summary>
    /// Names and faces repeat after ten rows, so index 13 shows entry 3, Omar with the fox. Stars
    /// fall by 3 a row, from 30,000 at index 0, which keeps the ranking in order, and index 6, rank
    /// 7, is the player's own card.
    /// </summary>
    static GameObject Row(RectTransform content, int index)
    {
        var row = content.Box(index == 6 ? "card_mine" : "card", 570, 92);
        row.Label($"{index + 1}", TextLook.Number, 80).At(50, 2, ChildAlign.MiddleLeft);
        row.Icon(faces[index % faces.Length], 64).At(130, 2, ChildAlign.MiddleLeft);
        row.Label("", TextLook.Body, 240).Aligned(TextAlign.Left).At(300, 2, ChildAlign.MiddleLeft).Text = names[index % names.Length];
        row.Icon("star", 38).At(-40, 2, ChildAlign.MiddleRight);
        row.Label($"{(10_000 - index) * 3:N0}", TextLook.Heading, 130).Aligned(TextAlign.Right).At(-135, 2, ChildAlign.MiddleRight);
        return row.gameObject;
    }
}
