/*
 * Hands out bonus moves through two callbacks. Initialize stores them with the bonus, and Play
 * then calls them and switches the object off without any animation, so Initialize must come
 * first.
 */
namespace Orbolo;

/// <summary>Moves as a present. Until it has a look they are there at once.</summary>
public class WelcomeBonus : Component
{
    public enum MoveBonusType { Welcomeback = 0, BuyBundleWithMove = 1 }

    public readonly record struct Param(MoveBonusType Type, int Count);

    Action? addRemainCount;
    Action<int>? remainCountChanged;
    Param bonus;

    public ZelqResult Initialize(AnimateRemain remain, Label text, Action? addRemainCount, Action<int>? remainCountChanged, Param bonus)
    {
        (this.addRemainCount, this.remainCountChanged, this.bonus) = (addRemainCount, remainCountChanged, bonus);
        return ZelqResult.Success;
    }

    public Task<ZelqResult> Play()
    {
        // The two callbacks run in this order, and either may be null. With a Count of 3 the
        // second receives 3.
        addRemainCount?.Invoke();
        remainCountChanged?.Invoke(bonus.Count);
        gameObject.SetActive(false);
        return Task.FromResult(ZelqResult.Success);
    }

    [Template("WelcomeBonus")]
    static GameObject Build()
    {
        var bonus = GameObject.Rect("WelcomeBonus");
        bonus.Add<WelcomeBonus>();
        return bonus;
    }
}
