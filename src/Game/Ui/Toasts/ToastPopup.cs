namespace Orbolo;

/// <summary>A notice that drops in from the top, waits and lifts out again. There is one; a later notice takes its place.</summary>
public class ToastPopup : Component
{
    const float AboveY = 80, ShownY = -200;

    static ToastPopup? instance;

    [Bound] internal RectTransform tweenRoot = null!;
    [Bound] internal Label messageText = null!;

    public static ToastPopup? Instance => instance.Live() ?? (instance = ToastMaker.Make<ToastPopup>());

    /// <param name="message">A key of the texts.</param>
    public ZelqResult Show(string message)
    {
        gameObject.SetActive(true);
        messageText.Write(message);
        Tweens.Kill(tweenRoot);
        Tween.Sequence().Id(tweenRoot).LinkTo(gameObject)
            .Append(Tween.MoveAnchoredY(tweenRoot, ShownY, .7f).From(AboveY).Ease(Ease.OutBack))
            .Wait(2)
            .Append(Tween.MoveAnchoredY(tweenRoot, AboveY, .3f).Ease(Ease.InBack))
            .OnComplete(() => gameObject.SetActive(false));
        return ZelqResult.Success;
    }

    public ZelqResult ShowError() => Show("Error occured! We will fix it soon.");
}

/// <summary>Makes the one toast of a kind from the template named like its class.</summary>
static class ToastMaker
{
    internal static T? Make<T>() where T : Component
    {
        var name = typeof(T).Name;
        if (Templates.Get(name)?.Create().Live() is not { } made)
        {
            DebugWrapper.CheckAssert(false, () => $"{name}.Instance::the template could not be loaded");
            return null;
        }
        ScreenContentArea.ApplyTo(made);
        made.KeepAcrossScenes();
        return made.Get<T>();
    }
}
