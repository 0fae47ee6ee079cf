namespace ZelqPlatform.Band;

// Values: a copy shares only the lists and maps of its original.

/// <summary>From <see cref="Member"/> on a player belongs to the team.</summary>
public enum MemberRank { None = 0, Awaiting = 1, Member = 2, CoLeader = 3, Leader = 4 }

public enum ChatType
{
    None = 0,
    Normal = 1,
    System = 2,
    HeartRequest = 3,
    JoinRequest = 4,
    Kicked = 5,
    Event = 6,
    Gift = 7,
    ItemRequest = 8,
}

public enum ChatSubType
{
    None = 0,
    Join = 1,
    Leave = 2,
    Kicked = 3,
    AcceptJoin = 4,
    Promote = 5,
    Demote = 6,
    Premium = 7,
    ItemRequest = 8,
}

public record struct TeamId(string? value);

/// <param name="Teams">In the server's order.</param>
public record struct TeamList(List<Team>? Teams);

public record struct Team
{
    /// <summary>Blank when the record holds no team.</summary>
    public string UId { get; set; }

    public string Name { get; set; }
    public int BadgeIndex { get; set; }
    public string Description { get; set; }
    public int MinLevel { get; set; }

    /// <summary>Who wants to join has to be accepted.</summary>
    public bool IsClosed { get; set; }

    public int MaxMemberCount { get; set; }
    public int CurrentMemberCount { get; set; }

    /// <summary>By user id. Empty in lists of teams.</summary>
    public Dictionary<string, TeamMember>? Members { get; set; }

    /// <summary>Who may not join.</summary>
    public List<string>? BlackList { get; set; }

    public Dictionary<string, string>? MetaData { get; set; }
    public string Country { get; set; }

    public override readonly string ToString() =>
        $"Team UId:{UId}, Name:{Name}, BadgeIndex:{BadgeIndex}, Description:{Description}, MinLevel:{MinLevel}, IsClosed:{IsClosed}, "
        + $"MaxMemberCount:{MaxMemberCount}, CurrentMemberCount:{CurrentMemberCount}";
}

public record struct TeamMember
{
    /// <summary>Lives sent to teammates.</summary>
    public int HelpCount { get; set; }

    public string UserId { get; set; }
    public string UserName { get; set; }
    public int Level { get; set; }

    /// <summary>League medals.</summary>
    public int Crown { get; set; }

    public string TeamId { get; set; }
    public MemberRank Rank { get; set; }

    /// <summary>The teams that he has asked to join, and that haven't answered.</summary>
    public List<string>? PendingTeamList { get; set; }

    public Dictionary<string, string>? MetaData { get; set; }
    public CommonDBData? Common { get; set; }
}

/// <summary>The player, as the team service sees him.</summary>
public record struct User
{
    public string Name { get; set; }
    public string UId { get; set; }
    public string TeamId { get; set; }
    public MemberRank Rank { get; set; }
    public int Level { get; set; }
    public int Crown { get; set; }
    public int HelpCount { get; set; }
    public string? Locale { get; set; }

    public override readonly string ToString() => $"User[Name:{Name}, rank:{Rank}, teamId:{TeamId}, score1:{Level}, score2:{Crown}";
}

public record struct ChatMessage
{
    // Of a request for an item.
    public int goalCount;
    public int currentCount;
    public string itemId;
    public int itemIndex;
    public DateTime expiredAt;
    public List<string>? contributors;

    public DateTime SendTime { get; set; }
    public string UId { get; set; }
    public string SenderId { get; set; }
    public string TeamId { get; set; }

    /// <summary>The sender's name.</summary>
    public string Sender { get; set; }

    public string Message { get; set; }
    public ChatType Type { get; set; }
    public ChatSubType SubType { get; set; }

    /// <summary>Who has answered this request for lives.</summary>
    public List<string> HeartSenderIdList { get; set; }

    public string GiftId { get; set; }
    public bool CanReceiveReward { get; set; }

    /// <summary>A gift's items and their counts.</summary>
    public Dictionary<string, int>? Reward { get; set; }

    public string? Extra { get; set; }
}

/// <summary>A life from a teammate.</summary>
public record struct Heart(string Id, string SenderUserId, string SenderName);
