/*
 * Accepts a row's member and reports success without keeping or drawing it.
 */
namespace Orbolo;

public class TeamMemberListItem : Component
{
    public ZelqResult SetData(int index, TeamMember member, bool isMe) => ZelqResult.Success;
}
