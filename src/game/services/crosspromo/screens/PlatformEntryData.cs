/*
 * Adds a platform to the data of an entry and holds no logic itself.
 */
namespace CrossPromo;

[Record]
public sealed class PlatformEntryData : EntryData
{
    public Platform Platform;
}
