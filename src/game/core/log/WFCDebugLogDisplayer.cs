/*
 * Passes messages to Log as info, warning or error while flagWriter is true, each first turned
 * into text by TextOf.
 */
namespace Wrenfold.Core;

/// <summary>The game's own lines in the log, which one flag silences.</summary>
public sealed class WFCDebugLogDisplayer : WFBehaviour
{
    public static bool flagWriter = true;

    public static void OwnPrinter(object? message, object? context = null)
    {
        if (flagWriter) Log.Info(TextOf(message), context);
    }

    public static void OwnPrinterWarning(object? message, object? context = null)
    {
        if (flagWriter) Log.Warning(TextOf(message), context);
    }

    public static void OwnPrinterError(object? message, object? context = null)
    {
        if (flagWriter) Log.Error(TextOf(message), context);
    }

    /// <summary>
    /// Strings pass unchanged; other values are formatted with the invariant culture, so 1.5 keeps
    /// its point everywhere, and null gives an empty text.
    /// </summary>
    internal static string TextOf(object? message) => message as string ?? FormattableString.Invariant($"{message}");
}
