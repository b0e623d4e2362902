/*
 * Turns references to places into pairs of reference and loaded info, with all loads started
 * together and the result in the order of the references.
 */
namespace CrossPromo.Features;

public static class GameInfoReferenceExtensions
{
    /// <summary>All or none: a missing file fails the whole.</summary>
    public static async Task<ResolvedGameInfo[]> LoadInfosAsync(this IEnumerable<GameInfoReference> references, IFileClient fileClient, CancellationToken cancellation = default, bool trySync = false)
    {
        // Fixed in an array, so the sequence is run through once and Zip pairs each reference with
        // its own load.
        var wanted = references.ToArray();
        var loads = Array.ConvertAll(wanted, reference => fileClient.LoadObjectFromJsonAsync<GameInfo>(reference.GameInfoKey, cancellation, trySync));
        var infos = await Task.WhenAll(loads);
        return [.. wanted.Zip(infos, static (reference, info) => new ResolvedGameInfo(reference, info ?? throw new InvalidDataException("Could not get game info! " + reference.GameInfoKey)))];
    }
}
