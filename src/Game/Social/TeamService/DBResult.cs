/*
 * Carries the outcome of a team operation as a value: an error code alone, or with one or two
 * pieces of data. A method can return a bare code through the implicit conversion, and the
 * constructors that take only data fill in None. Beside an error the data may be default, so check
 * the error first.
 */
namespace ZelqPlatform.Band;

public enum DBErrorCode
{
    /// <summary>
    /// Must stay zero, because a default DBResult then reads as a success.
    /// </summary>
    None = 0,
    NotInitialized = 1,
    InvalidInput = 2,
    NotImplemented = 3,
    AlreadyExistUID = 4,
    NotExistChatID = 5,
    NotExistChatMessageID = 6,
    NoChatMessageProvided = 7,
    NotExistTeamID = 8,
    TeamIsFull = 9,
    NotExistUserID = 10,
    PendingJoinRequest = 11,
    FirebaseTeamNotFound = 12,
    AlreadyHasJoinedTeam = 13,
    ChatTypeMismatch = 14,
    AlreadySendHeart = 15,
    ReachMaxHeartSendCount = 16,
    NoAuthority = 17,
    NotExistMemberID = 18,
    UserNotJoinTeam = 19,
    LevelIsNotEnough = 20,
    NoInternetConnection = 21,
    NotAwaitingUser = 22,

    /// <summary>It couldn't be sent over the chat socket.</summary>
    TransactionFail = 23,
    InappropriateParameter = 24,
    KickedMemberID = 25,
    ServerError = 26,
    AgeRestricted = 27,
    ChatBannedUser = 28,
    /// <summary>
    /// EnterAsync doesn't take this for a refusal: the call may have worked, so it reads the
    /// standing.
    /// </summary>
    UnknownError = 29,
}

/// <summary>How an operation of the team service ended. It succeeded when the error is <see cref="DBErrorCode.None"/>.</summary>
public readonly record struct DBResult(DBErrorCode error)
{
    public static implicit operator DBResult(DBErrorCode error) => new(error);

    public override string ToString() => $"DBResult error:{error}";
}

/// <inheritdoc cref="DBResult"/>
public readonly record struct DBResult<T>(DBErrorCode error, T data)
{
    public DBResult(T data) : this(DBErrorCode.None, data)
    {
    }

    /// <summary>
    /// Leaves the data out, so a logged result shows the code only.
    /// </summary>
    public override string ToString() => $"DBResult error:{error}";
}

/// <inheritdoc cref="DBResult"/>
public readonly record struct DBResult<T1, T2>(DBErrorCode error, T1 data1, T2 data2)
{
    public DBResult(T1 data1, T2 data2) : this(DBErrorCode.None, data1, data2)
    {
    }

    public override string ToString() => $"DBResult error:{error}";
}
