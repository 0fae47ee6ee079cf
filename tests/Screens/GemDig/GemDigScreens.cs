/*
 * Sets up the gem digging popups in fixed states, one method for each picture. The methods reach
 * Show, which begins a game at level 42 on a set date, adds 40 pickaxes, runs an optional
 * preparation and only then opens the popup. Case1 to Case10 share Dig, which breaks tiles through
 * the manager before the popup is there, while Strike and Prize tap tiles in the open popup.
 */
namespace Orbolo.Screens;

sealed class GemDigScreens : Journey
{
    const string RoundDay = "2027-03-09 12:00";

    static GemDigManager Manager => GemDigManager.Instance;

    [Screen("dig-case-01")]
    internal void Case1() => Dig(1);

    [Screen("dig-case-02")]
    internal void Case2() => Dig(2);

    [Screen("dig-case-03")]
    internal void Case3() => Dig(3);

    [Screen("dig-case-04")]
    internal void Case4() => Dig(4);

    [Screen("dig-case-05")]
    internal void Case5() => Dig(5);

    [Screen("dig-case-06")]
    internal void Case6() => Dig(6);

    [Screen("dig-case-07")]
    internal void Case7() => Dig(7);

    [Screen("dig-case-08")]
    internal void Case8() => Dig(8);

    [Screen("dig-case-09", InAllShapes = true)]
    internal void Case9() => Dig(9);

    [Screen("dig-case-10")]
    internal void Case10() => Dig(10);

    [Screen("dig-lesson")]
    internal void Lesson() => Show(nameof(GemDigPopup), static () => Manager.CheatResetTutorial());

    [Screen("dig-idle-hand")]
    internal void IdleHand()
    {
        Show(nameof(GemDigPopup));
        Seconds(4);
    }

    [Screen("dig-strike")]
    internal void Strike()
    {
        Show(nameof(GemDigPopup));
        var tiles = Find<GemDigPopup>().Tiles;
        Tap(tiles[5].GetButton());
        // Only a tenth of a second follows each tap, so the picture comes while the strikes are
        // fresh.
        Seconds(.1f);
        Tap(tiles[11].GetButton());
        Seconds(.1f);
    }

    [Screen("dig-prize")]
    internal void Prize()
    {
        // Filled in by the preparation and read after Show returns, which works because Show runs
        // the preparation before it opens the popup.
        var last = 0;
        Show(nameof(GemDigPopup), () =>
        {
            Manager.CheatJumpToStage(10, grantRewards: false);
            var columns = Manager.CurrentCase.BoardCols;
            int[] tiles = [.. Manager.UserData.minerals!.SelectMany(gem => gem.Tiles(columns))];
            last = tiles[^1];
            // Digs all gem tiles but the last, which is left for the tap below that leads to the
            // reward popup. With 6 columns, tile 15 is row 2, column 3.
            foreach (var tile in tiles[..^1])
                Manager.OnTileTap(tile / columns, tile % columns);
        });
        Tap(Find<GemDigPopup>().Tiles[last].GetButton());
        WaitFor<RewardChestNewPopup>();
        Seconds(3);
    }

    [Screen("dig-done")]
    internal void Done()
    {
        Prize();
        DismissUntil<GemDigPopup>();
        Seconds(1);
    }

    [Screen("dig-quit")]
    internal void GiveUp() => Show(nameof(GemDigExitConfirmPopup));

    [Screen("dig-help")]
    internal void Help() => Show(nameof(GemDigTutorialPopup));

    /// <summary>Every second gem is found, and one more shows under the ice.</summary>
    void Dig(int number) => Show(nameof(GemDigPopup), () =>
    {
        Manager.CheatJumpToStage(number, grantRewards: false);
        Manager.OnTileTap(0, 0);
        var columns = Manager.CurrentCase.BoardCols;
        foreach (var (i, gem) in Manager.UserData.minerals!.Index())
        {
            // Gems 0, 2 and 4 have all their tiles dug, gem 1 has one, and gems 3 and 5 have none.
            foreach (var tile in gem.Tiles(columns).Take(i % 2 == 0 ? gem.TileCount : i == 1 ? 1 : 0))
                Manager.OnTileTap(tile / columns, tile % columns);
        }
    });

    void Show(string popup, Action? prepare = null)
    {
        Begin(new() { Level = 42, Date = RoundDay });
        // Added ahead of the preparation, so the stock is there when its tile taps run.
        Manager.CheatAddPickaxes(40);
        prepare?.Invoke();
        Scene.ShowPopup(popup);
        Seconds(2.5f);
    }
}
