namespace Wrenfold.Core;

/// <summary>Dates as numbers in files, which may hold anything.</summary>
static class Dates
{
    public static DateTime Read(long binary)
    {
        try
        {
            return DateTime.FromBinary(binary);
        }
        catch (ArgumentException)
        {
            return DateTime.MinValue;
        }
    }
}
