/*
 * Holds a member's id and their common data, which is null until set.
 */
namespace Orbolo;

public class TeamMember
{
    public string UserId = "";
    public CommonDBData? Common { get; set; }
}
