/*
 * Declares the contracts between screens and their callers. The screen kinds extend IHandlerBase,
 * so a lookup by that type finds a component of whichever kind.
 */
namespace ZelqModule.Core;

// What screen components of the core package are called by.

public interface IHandlerBase
{
    int DoDataExchange();
}

public interface IDirector : IHandlerBase;

public interface IGameScene : IHandlerBase
{
    void OnEnterScene(object? parameter);
    void OnLeaveScene();
}

public interface IUIOverlay : IHandlerBase
{
    void OnEnterUIOveray(object? parameter);
    void OnLeaveUIOveray();
}

public interface IPopupWnd : IHandlerBase
{
    void OnEnterPopup(object? parameter);
    void OnLeavePopup();
}

public interface IWidget : IHandlerBase;

/// <summary>
/// Doesn't extend IHandlerBase, so implementing it alone doesn't make a component a screen handler.
/// </summary>
public interface IAnimationHandler
{
    IEnumerator CoShowAnimation();
    IEnumerator CoHideAnimation();
}
