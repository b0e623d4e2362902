namespace Wrenfold;

/// <summary>The game's own lines in the log, which one switch silences.</summary>
public static class WFCDebugLogDisplayer
{
    public static bool isSilent;

    public static void OwnPrinter(string message, object? context = null)
    {
        if (!isSilent) Log.Info(message, context);
    }

    public static void OwnPrinterWarning(string message, object? context = null)
    {
        if (!isSilent) Log.Warning(message, context);
    }

    public static void OwnPrinterError(string message, object? context = null)
    {
        if (!isSilent) Log.Error(message, context);
    }
}
