namespace Wrenfold;

/// <summary>The level of the phone's system; -1 where there is none.</summary>
public static class AndroidVersion
{
    public static class VersionCodes
    {
        public const int Marshmallow = 23;
    }

    public static int SDK_INT => Device.Facts.Platform == Platform.Android ? Device.Facts.SystemLevel : -1;
}
