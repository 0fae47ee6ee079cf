/*
 * Shapes the requests and replies of the common document's service, which share the three maps of
 * DataMaps or the reply base CommonResponse.
 */
namespace ZelqPlatform.CommonDB.DTO;

/// <summary>A common document on the wire.</summary>
public abstract class DataMaps
{
    public Dictionary<string, int>? intDataMap;
    public Dictionary<string, float>? floatDataMap;
    public Dictionary<string, string>? stringDataMap;
}

public sealed class Common : DataMaps
{
    public string? userId;
}

/// <summary>The changed keys alone.</summary>
public sealed class UpdateRequest : DataMaps;

public sealed class ReplaceRequest : DataMaps;

public abstract class CommonResponse : ServiceReply
{
    /// <summary>
    /// May be null; CommonDBData.Replace then leaves the document empty.
    /// </summary>
    public Common? common;
}

public sealed class CreateResponse : CommonResponse;

public sealed class ReadResponse : CommonResponse;

public sealed class UpdateResponse : CommonResponse;

public sealed class ReplaceResponse : CommonResponse;
