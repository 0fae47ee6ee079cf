/*
 * Tables which copy NewerCopyRule.Judge takes for the newer one, given four yes-or-no facts about
 * the device and the server.
 */
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

public class NewerCopyTests
{
    const bool SameStamp = true, OtherStamp = false, InStep = true, Differs = false, Unsent = true, Sent = false, Alike = true;

    /// <summary>
    /// Under the same stamp, unsent or differing data speaks for the device. Under another stamp
    /// the server wins if nothing is unsent and both look alike; otherwise the answer stays open.
    /// </summary>
    [Theory]
    [InlineData(SameStamp, InStep, Sent, Alike, "None")]
    [InlineData(SameStamp, InStep, Unsent, Alike, "Device")]
    [InlineData(SameStamp, InStep, Unsent, !Alike, "Device")]
    [InlineData(SameStamp, Differs, Sent, Alike, "Device")]
    [InlineData(OtherStamp, Differs, Sent, Alike, "Server")]
    [InlineData(OtherStamp, Differs, Unsent, Alike, "Unknown")]
    [InlineData(OtherStamp, Differs, Sent, !Alike, "Unknown")]
    public void The_newer_copy_is_known_or_asked_for(bool isSameStamp, bool isInStep, bool hasUnsent, bool looksSame, string newer) =>
        Assert.Equal(newer, NewerCopyRule.Judge(isSameStamp, isInStep, hasUnsent, looksSame).ToString());
}
