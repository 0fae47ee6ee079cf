namespace Orbolo;

/// <summary>The gauge of a booster that charges during a level.</summary>
public partial class ComboProgress : Component
{
    public bool WasArrowActivatedLastTurn { get; private set; }

    public ZelqResult InitGauge(bool isComboBroken) => ZelqResult.Success;
    public float SetGauge(int comboCount, int popCombo, Action? onCompleteComboText, bool useText)
    {
        onCompleteComboText?.Invoke();
        return Math.Min(popCombo / (float)comboCount, 1);
    }
    public float GetGauge() => 0;
    public ZelqResult ApplyRestored(int comboCount, int chargedCount) => ZelqResult.Success;
    public ZelqResult IncreaseWaitTurn() => ZelqResult.Success;
    public bool TryActivateArrow(bool isNotForcedActivation) => false;
    public ZelqResult ActivateArrow() => ZelqResult.Success;
    public ZelqResult TryShowBeamHintBubble() => ZelqResult.Success;
    public ZelqResult TryShowBombHintBubble() => ZelqResult.Success;
    public ZelqResult ForceShowBombHintBubble() => ZelqResult.Success;
    public ZelqResult HideHintBubble() => ZelqResult.Success;
    public ZelqResult SetSuperBooster(bool isActive) => ZelqResult.Success;
}
