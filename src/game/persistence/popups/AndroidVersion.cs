namespace Wrenfold.Core;

/// <summary>The level of the phone's system; -1 where there is none.</summary>
public static class AndroidVersion
{
    public static class VersionCodes
    {
        public const int Kitkat = 19, Lollipop = 21, Marshmallow = 23, Nougat = 24, Oreo = 26, Pie = 28, Q = 29, R = 30;
    }

    public static int SDK_INT => Device.Facts.Platform == Platform.Android ? Device.Facts.SystemLevel : -1;
}
