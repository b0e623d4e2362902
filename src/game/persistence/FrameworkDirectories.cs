namespace Wrenfold.Core;

/// <summary>Names the folder that apps of one family share.</summary>
public static class FrameworkDirectories
{
    const string GROUP = "group.";

    /// <summary>The version of the layout of all that is saved. Another one begins in a fresh folder.</summary>
    public const int SharingVersion = 4;

    /// <summary>Apps with the same value share their people; its name becomes the folder's.</summary>
    public enum SharedFolderType
    {
        wrenfold,
        school,
        trial,
    }

    public static string GetAppGroupName() => GROUP + (RuntimeGameInformations.Instance?.shareFolderType ?? default);

    public static string GetVersion() => GetAppGroupName() + SharingVersion;
}
