namespace Orbolo.Engine;

// Components take part by implementing these. All handlers on the object are called, in the order of its components.

public interface IPointerDown { void OnPointerDown(PointerEvent e); }

public interface IPointerUp { void OnPointerUp(PointerEvent e); }

/// <summary>The pointer came over the object or something inside it.</summary>
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }

public interface IPointerExit { void OnPointerExit(PointerEvent e); }

/// <summary>Pressed and released over the same object.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent e); }

/// <summary>A press that may become a drag.</summary>
public interface IPotentialDrag { void OnPotentialDrag(PointerEvent e); }

public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }

public interface IDrag { void OnDrag(PointerEvent e); }

public interface IEndDrag { void OnEndDrag(PointerEvent e); }

/// <summary>Something was dragged here and let go.</summary>
public interface IDrop { void OnDrop(PointerEvent e); }

public interface IScroll { void OnScroll(PointerEvent e); }

public interface ISelect { void OnSelect(); }

public interface IDeselect { void OnDeselect(); }

/// <summary>The confirm key or button, sent to the selected object.</summary>
public interface ISubmit { void OnSubmit(); }

public interface ICancel { void OnCancel(); }

/// <summary>A direction key or the gamepad's stick, sent to the selected object.</summary>
public interface IMove { void OnMove(Vector2 direction); }
