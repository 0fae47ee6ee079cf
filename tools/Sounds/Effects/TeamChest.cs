/*
 * Builds the chest sounds; the button click has the same layers and Softer as common_button in
 * Screens.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>The team's chests.</summary>
static class TeamChest
{
    internal static readonly Recipe[] Recipes =
    [
        new("bandChest_button_click", () => Wood(620, .07f) + Bubble(520, .08f, 1.5f)) { Softer = 4 },
        new("bandChest_sfx_reward_chest_jump", () => Wood(210, .16f) + Bubble(300, .26f, 2.6f)) { Softer = 2 },
    ];
}
