namespace Orbolo.Merge;

/// <summary>What the merge screens do alike.</summary>
static class MergeKit
{
    internal const string EffectCheck = "CheckEffect";

    /// <summary>In the player's language.</summary>
    internal static string Seeds => Text(MergeSeasonInfo.SeedNamePlural);

    internal static string Text(string key) => LocalizationHelper.GetString(key) ?? key;

    internal static Material? Letters(string? colour, bool isThick) => MaterialCacheHelper.Get(SeasonFontMaterial.Name(colour, isThick));

    /// <summary>Without a picture the image is switched off.</summary>
    internal static void SetSprite(this Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        image.Enabled = sprite != null;
    }

    internal static void SetNative(this Image image, Sprite? sprite)
    {
        image.SetSprite(sprite);
        if (sprite != null)
            image.SetNativeSize();
    }

    /// <summary>The round's countdown, or that it is over.</summary>
    internal static void ShowRound(this TimerHolder timer)
    {
        if (MergeManager.Instance.IsTimerRunning)
            timer.SetTimer(TimerKeys.Merge);
        else
            timer.SetTimerFinished();
    }

    /// <summary>Something has arrived here.</summary>
    internal static void Punch(this Transform target)
    {
        Tweens.Complete(target);
        Tween.PunchScale(target, MergeMotion.Main.ArrivePunchScale, MergeMotion.Main.ArrivePunchDuration);
    }

    internal static Tween PopIn(this Transform part, float seconds, float scale = 1)
    {
        Tweens.Kill(part);
        part.LocalScale = Vector3.Zero;
        return Tween.Scale(part, scale, seconds).Ease(Ease.OutBack);
    }

    /// <summary>The scale below another parent at which something looks as large as this part.</summary>
    internal static float ScaleIn(this Transform part, Transform parent) => part.WorldScale.Y / Math.Max(parent.WorldScale.Y, .0001f);

    internal static EffectHandler? EffectAt(this Transform layer, string name, Vector3 point, float scale = 1)
    {
        if (EffectHandler.CreateEffect(name, layer).Live() is not { } effect)
            return null;
        effect.transform.Position = point;
        effect.transform.LocalScale = new(scale);
        return effect;
    }

    /// <summary>A reward cell from the pool, drawn and in front of its siblings.</summary>
    internal static RewardDrawer? TakeCell(
        this Transform layer, RewardInfo reward, Vector3 point, float scale, bool glow = false, bool isFlyingCoin = false)
    {
        if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, layer).Data.Live() is not { } cell)
            return null;
        cell.transform.LocalScale = Vector3.One;
        cell.SetActiveGainParticle(false);
        cell.SetActiveIcon(true);
        cell.DrawNewReward(reward, glow, hideText: isFlyingCoin, isFlyingCoin);
        cell.transform.SetAsLastSibling();
        cell.transform.Position = point;
        cell.transform.LocalScale = new(scale);
        return cell;
    }

    internal static void GiveBack(this RewardDrawer cell)
    {
        if (cell == null)
            return;
        cell.Get<CanvasGroup>().Live()?.Alpha = 1;
        cell.SetActiveGainParticle(false);
        cell.transform.LocalScale = Vector3.One;
        PoolWrapper.Abandon(cell.gameObject);
    }

    /// <summary>A flying cell vanishes in sparks.</summary>
    internal static void Burst(this RewardDrawer cell)
    {
        cell.SetActiveGainParticle(false);
        cell.SetActiveGainParticle(true);
        cell.SetActiveIcon(false);
    }

    /// <summary>The first pack flies from its cell, where there is one. Answers whether it was shown.</summary>
    [SkipExecTimeCheck]
    internal static Task<bool> OpenPackAsync(string itemId, RewardDrawer? from = null) =>
        CollectionPackInbox.OpenFromRewardAsync(
            itemId, MergeManager.RewardSource, false, from == null ? null : CollectionPackOrigin.Capture(from));

    /// <summary>Opens packs one after another from a cell, until one isn't shown.</summary>
    [SkipExecTimeCheck]
    internal static async Task OpenPacksFromAsync(RewardDrawer cell, string itemId, int count, CancellationToken alive)
    {
        for (var i = 0; i < count && !alive.IsCancellationRequested; i++)
        {
            CollectionPackInbox.MarkRewardOrigin(cell);
            if (!await OpenPackAsync(itemId))
                return;
        }
    }

    /// <summary>A season's picture in the window of a start panel, in place of the hero.</summary>
    internal static Image Illustration(this EventStart start) => start.Hero.Sized(480, 320);
}
