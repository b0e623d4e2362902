/*
 * Holds NameDigest.Of against the platform's MD5 of the same UTF-8 bytes, written as lower-case
 * hex.
 */
using System.Security.Cryptography;
using System.Text;

namespace Wrenfold.Engine.Tests;

public class NameDigestTests
{
    [Fact]
    public void ItIsWhatEverybodyElseWorksOut()
    {
        // MD5 works in blocks of 64 bytes and ends with a marker and eight bytes of length, so 55
        // is the most that fits one block and 56 needs a second.
        foreach (var length in (int[])[0, 1, 55, 56, 63, 64, 65, 119, 120, 300])
        {
            var name = string.Concat(Enumerable.Range(0, length).Select(static i => (char)('a' + i % 26)));
            Assert.Equal(Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(name))), NameDigest.Of(name));
        }
    }
}
