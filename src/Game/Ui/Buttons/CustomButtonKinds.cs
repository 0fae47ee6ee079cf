namespace Orbolo;

public class CustomButtonBlue : CustomButton
{
    protected override string NormalFontMaterialName => "MikadoBold_Normal_Blue_Outline_Shadow_Thick";
}

public class CustomButtonGreen : CustomButton
{
    protected override string NormalFontMaterialName => "MikadoBold_Normal_Green_Outline_Shadow_Thick";
}

public class CustomButtonRed : CustomButton
{
    protected override string NormalFontMaterialName => "MikadoBold_Normal_Red_Outline_Shadow_Thick";
}

/// <summary>Stays as large as it is, and leaves its labels alone.</summary>
public class CustomButtonNoTween : CustomButton
{
    protected override string NormalFontMaterialName => "";

    protected override ZelqResult TweenButton(Vector3 targetScale) => ZelqResult.Success;
}

/// <summary>Moves, but looks the same in every state.</summary>
public class CustomButtonNoTransition : CustomButton
{
    protected override string NormalFontMaterialName => "";

    protected override void ShowState(ControlState state)
    {
    }
}
