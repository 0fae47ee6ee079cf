namespace Orbolo;

partial class BubbleHandler
{
    public ZelqResult ShowUI() => ZelqResult.Success;

    public ZelqResult HideUI() => ZelqResult.Success;
}
