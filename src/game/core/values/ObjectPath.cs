/*
 * Wraps one stored string that callers can read but not replace.
 */
namespace Wrenfold.Core;

[Record]
public sealed class ObjectPath
{
    [Stored] string _path = "";

    public string Path => _path;
}
