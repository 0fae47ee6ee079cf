/*
 * Copies a document's keys and values into a dictionary to write it, and sets them one by one on a
 * new document to read it.
 */
namespace ZelqModule.Core;

/// <summary>A document as one JSON object, and back.</summary>
public static class DocumentJsonSerializer
{
    public static string Serialize(IDocument previousDocument) =>
        Json.Default.Write(previousDocument.GetKeys().ToDictionary(key => key, key => previousDocument.Get<object>(key, null)));

    public static T? Deserialize<T>(string json) where T : class, IDocument, new()
    {
        // JSON that reads as null gives no document, whereas an empty object gives an empty one.
        if (Json.Default.Read<Dictionary<string, object?>>(json) is not { } values)
            return null;

        var document = new T();
        // Values are passed as plain objects, in the types the JSON reader chose.
        foreach (var (key, value) in values)
            document.Set(key, value);
        return document;
    }
}
