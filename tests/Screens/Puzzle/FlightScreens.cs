/*
 * Sets off flights, drops, shots and beams so that one picture shows them at several ages. Each
 * method prepares its objects at once and, except for the orb, delays the action with Tween.Call
 * until Taken minus the wanted age; when the picture is taken, the action has run for just that
 * long. Puzzle.Begin and then Puzzle.Stage come first, as the stage supplies the grid, the effects
 * container and the object that runs the routines. The orb starts right away, so there the
 * screen's own time is the age.
 */
namespace Orbolo.Screens;

/// <summary>What flies, in columns: from left to right at ever later times.</summary>
static class FlightScreens
{
    /// <summary>
    /// Both the time of the picture and the base of the delays: an age of 0.15 starts its action at
    /// 1.85. An age has to stay below this value.
    /// </summary>
    const float Taken = 2;

    /// <summary>Fairies go from the lower bubble to the upper one.</summary>
    [Screen("flights", Seconds = Taken)]
    internal static void Fairies()
    {
        Puzzle.Begin();
        var stage = Puzzle.Stage();
        (BubbleType Type, string Name)[] rows =
        [
            (BubbleType.Spark, "spark"),
            (BubbleType.Fireball, "fireballs"),
            (BubbleType.LuckyPouch, "lucky coin"),
            (BubbleType.ColorSplash, "colour splash"),
            (BubbleType.ColorSparkBall3, "sparks"),
        ];
        float[] ages = [0.15f, 0.3f, 0.45f, 0.6f, 0.72f];
        for (var row = 0; row < rows.Length; row++)
            for (var i = 0; i < ages.Length; i++)
            {
                // Five columns from x = -4.4 to 4.4, one for each age, and five rows, one for each
                // type, from y = 5.9 down to -10.1.
                var place = new Vector3(i * 2.2f - 4.4f, 5.9f - row * 4, 0);
                var from = Puzzle.Bubble(rows[row].Type, 2, place, parent: stage.grid.transform);
                var to = new List<BubbleHandler>();
                for (var side = -1; side <= 1; side++)
                    to.Add(Puzzle.Bubble(BubbleType.Normal, 6, place + new Vector3(side * 0.64f, 2.2f, 0), parent: stage.grid.transform));
                // Swaps the first two of the three targets, so the middle one leads: sides -1, 0,
                // 1 become 0, -1, 1.
                to.Reverse(0, 2);
                if (rows[row].Type == BubbleType.Spark) from.SetThunder();
                // The variables from and to are declared inside the loop, so each delayed call
                // keeps its own bubble and targets.
                Tween.Call(Taken - ages[i], () =>
                {
                    from.fairyHandler!.SetChildPos();
                    from.SetNewChild();
                    from.PlayFairyAndGetDuration(to, 0);
                });
            }
    }

    /// <summary>An orb shoots at all blue bubbles: the first balls have arrived, the last fly.</summary>
    [Screen("orb", Seconds = 0.43f)]
    internal static void Orb()
    {
        Puzzle.Begin();
        var grid = Puzzle.Stage().grid.transform;
        var orb = Puzzle.Bubble(new((int)BubbleType.Orb, 5, 6, 0), grid).orbHandler!;
        var targets = new List<BubbleHandler>();
        // Even rows hold 11 cells and odd rows 10.
        for (var y = 0; y < 12; y++)
            for (var x = 0; x < 11 - (y & 1); x++)
            {
                // Leaves out the cell in which the orb itself sits.
                if ((x, y) == (5, 6)) continue;
                // Colours 0 to 3 repeat along each row and shift by one per row, which spreads the
                // blue targets over the board.
                var bubble = Puzzle.Bubble(new((int)BubbleType.Normal, x, y, (x + y) % 4), grid);
                if (bubble.bubbleInfo.c != (int)BubbleColor.Blue) continue;
                bubble.state = BubbleState.OrbMatch;
                targets.Add(bubble);
            }
        // The targets have to be set before OrbPlay, which is given none itself.
        orb.HitOrb();
        orb.SetTargets(targets);
        orb.OrbPlay(isTest: false);
    }

    [Screen("shots", Seconds = Taken)]
    internal static void Shots()
    {
        Puzzle.Begin();
        var stage = Puzzle.Stage();
        BubbleType[] types = [BubbleType.Normal, BubbleType.Fire, BubbleType.Lightning, BubbleType.MiniLightning, BubbleType.Rainbow];
        for (var i = 0; i < types.Length; i++)
        {
            var x = i * 2 - 4;
            var bubble = Puzzle.Bubble(types[i], 6, new(x, -9, 0), isShooter: true);
            bubble.StartTail(types[i]);
            // The tween lasts 0.45 but starts 0.4 before the picture, so the shot is caught at 8/9
            // of its way: from -9 towards 3 it has reached about 1.67.
            Tween.Call(Taken - 0.4f, () => Tween.MoveY(bubble, 3, 0.45f).Ease(Ease.Linear));
            Puzzle.Label($"{types[i]}", new(x, -9.6f, 0));
        }
        // Falling bubbles, and those that fly on to the fire gauge.
        float[] ages = [0.1f, 0.25f, 0.45f, 0.7f, 0.95f];
        for (var i = 0; i < ages.Length; i++)
        {
            var bubble = Puzzle.Bubble(BubbleType.Normal, i, new(i * 2 - 4, 8.5f, 0), parent: stage.grid.transform);
            // Each bubble drops for its own age, so from left to right the five show ever later
            // moments of the same fall.
            Tween.Call(Taken - ages[i], () => stage.StartRoutine(bubble.CoAnimationDrop(null, 0, new(0, -20, 0), 12, null)));
        }
        for (var color = 0; color < 5; color++)
        {
            var bubble = Puzzle.Bubble(BubbleType.Normal, color, new(-5 + color * 0.3f, -1 - color, 0));
            bubble.StartDropTailEffect();
            // Caught after 0.35 of 0.5 seconds, or 70% of the way: the first, from -5 towards 4,
            // is at 1.3, still moving and with its tail.
            Tween.Call(Taken - 0.35f, () => Tween.MoveX(bubble, 4, 0.5f).Ease(Ease.Linear));
        }
    }

    /// <summary>The beam as it leaves the launcher, and an arrow bubble that strikes.</summary>
    [Screen("beams", Seconds = Taken)]
    internal static void Beams()
    {
        Puzzle.Begin();
        var stage = Puzzle.Stage();
        float[] ages = [0.05f, 0.15f, 0.4f];
        for (var i = 0; i < ages.Length; i++)
        {
            // The middle beam is the super one; the other two are plain.
            var beam = Puzzle.Bubble(BubbleType.Beam, 0, new(i * 3.6f - 3.6f, -8, 0), isSuper: i == 1, isShooter: true);
            Tween.Call(Taken - ages[i], () =>
            {
                var animator = beam.GetAnimator()!;
                animator.transform.LocalAngle = -6;
                animator.Play("play");
            });
            var arrow = Puzzle.Bubble(i == 0 ? BubbleType.ArrowLeftRight : i == 1 ? BubbleType.ArrowLeftUp
                : BubbleType.ArrowRightUp, 0, new(i * 3.6f - 3.6f, 7.5f - i * 2, 0), parent: stage.grid.transform);
            // Unlike the beams, the three arrows all have the same age, 0.15, and differ by type.
            Tween.Call(
                Taken - 0.15f,
                () => stage.StartRoutine(arrow.CoAnimationSpecialMatch(0, default, true, stage.effectContainer, null, null)));
        }
        var lightning = Puzzle.Bubble(BubbleType.Lightning, 0, new(2, 0, 0), parent: stage.grid.transform);
        Tween.Call(
            Taken - 0.1f, () => stage.StartRoutine(lightning.CoAnimationSpecialMatch(0, default, true, stage.effectContainer, null, null)));
    }
}
