namespace Orbolo;

/// <summary>Hides parts of itself while the player aims.</summary>
public interface IHideAnimator
{
    ZelqResult ShowUI();
    ZelqResult HideUI();
}
