/*
 * Groups the clear pixels of a picture by colour and place with k-means and returns the mean
 * colour of each group. Compute turns pixels into rows of numbers, Cluster gives a group number
 * for each row, and Mean averages the original colours. Cluster alternates UpdateMeans and
 * UpdateClustering until one of them returns false. Pixels, rows and group numbers share one
 * order, which must be kept, as the index alone links them.
 */
namespace Wrenfold.Core;

/// <summary>The colours of a picture, grouped by likeness; the one that most of it has comes last.</summary>
public static class KMeansPredominantColor
{
    public readonly record struct ProcessData(int x, int y, Color color)
    {
        public float Distance(ProcessData other)
        {
            var place = Vector2.Distance(new(x, y), new(other.x, other.y));
            var tint = Vector3.Distance(new(color.R, color.G, color.B), new(other.color.R, other.color.G, other.color.B));
            return place * tint;
        }
    }

    /// <summary>One colour for each group, the smallest group first. A picture with fewer clear pixels gives fewer.</summary>
    public static Color[] Compute(Texture inputTexture, int numClusters)
    {
        var pixels = new List<ProcessData>();
        for (var x = 0; x < inputTexture.Width; x++)
            for (var y = 0; y < inputTexture.Height; y++)
                if ((Color)inputTexture[x, y] is { A: > 0.5f } color) pixels.Add(new(x, y, color));
        // There can be no more groups than pixels, since each group starts with a row of its own.
        numClusters = Math.Min(numClusters, pixels.Count);
        // Also covers a picture without clear pixels; Cluster reads the first row and needs at
        // least one.
        if (numClusters == 0) return [];

        // Place is divided by the picture's size, so a pixel at x 50 of 100 gives 0.5.
        var rows = pixels.ConvertAll(pixel => new double[]
        {
            pixel.color.R, pixel.color.G, pixel.color.B, pixel.x / (double)inputTexture.Width, pixel.y / (double)inputTexture.Height,
        });
        var clusters = Cluster([.. rows], numClusters);
        // No group is empty, so there are numClusters colours. Groups of equal size keep the order
        // in which their first pixels came.
        return [.. pixels.Index().GroupBy(pixel => clusters[pixel.Index], pixel => pixel.Item.color).OrderBy(group => group.Count()).Select(Mean)];
    }

    static Color Mean(IEnumerable<Color> colors)
    {
        var sum = Vector3.Zero;
        var count = 0;
        foreach (var color in colors)
        {
            sum += new Vector3(color.R, color.G, color.B);
            count++;
        }
        sum /= count;
        return new(sum.X, sum.Y, sum.Z, 1);
    }

    /// <summary>
    /// Needs at least one row, rows of equal length and numClusters from 1 to the number of rows.
    /// </summary>
    public static int[] Cluster(double[][] rawData, int numClusters)
    {
        var data = Normalized(rawData);
        // The fixed seed makes the same picture give the same groups each time.
        var clusters = InitClustering(data.Length, numClusters, 0);
        var means = Allocate(numClusters, data[0].Length);
        // The limit ends the loop even if groups keep changing: 200 rows get at most 2000 rounds.
        for (var rounds = 10 * data.Length; rounds > 0; rounds--)
            if (!UpdateMeans(data, clusters, means) || !UpdateClustering(data, clusters, means)) break;
        return clusters;
    }

    /// <summary>
    /// Works on copies, so the caller's rows stay as they were.
    /// </summary>
    static double[][] Normalized(double[][] rawData)
    {
        var result = rawData.Select(row => (double[])row.Clone()).ToArray();
        for (var column = 0; column < result[0].Length; column++)
        {
            var mean = result.Average(row => row[column]);
            // The mean squared distance from the mean: a column of 0 and 4 has mean 2 and spread
            // 4, and becomes -0.5 and 0.5.
            var spread = result.Sum(row => (row[column] - mean) * (row[column] - mean)) / result.Length;
            // A column in which all are equal tells nothing apart.
            foreach (var row in result) row[column] = spread == 0 ? 0 : (row[column] - mean) / spread;
        }
        return result;
    }

    static int[] InitClustering(int numTuples, int numClusters, int seed)
    {
        var random = new Random(seed);
        var clusters = new int[numTuples];
        // The first rows get one group each, so none starts empty: with 3 groups, rows 0 to 2 get
        // 0, 1 and 2, the rest a random one.
        for (var i = 0; i < numTuples; i++) clusters[i] = i < numClusters ? i : random.Next(numClusters);
        return clusters;
    }

    static double[][] Allocate(int numClusters, int numColumns) => [.. Enumerable.Range(0, numClusters).Select(_ => new double[numColumns])];

    static bool UpdateMeans(double[][] data, int[] clusters, double[][] means)
    {
        var counts = Counts(clusters, means.Length);
        // Guards the division by the count below.
        if (counts.Contains(0)) return false;
        foreach (var mean in means) Array.Clear(mean);
        // Each row adds its share of the mean, so the old means must be cleared first.
        for (var i = 0; i < data.Length; i++)
            for (var column = 0; column < data[i].Length; column++) means[clusters[i]][column] += data[i][column] / counts[clusters[i]];
        return true;
    }

    static bool UpdateClustering(double[][] data, int[] clusters, double[][] means)
    {
        // Finds the nearest mean for every row before any group changes.
        var next = data.Select(row => MinIndex([.. means.Select(mean => Distance(row, mean))])).ToArray();
        // A result that changes nothing or would empty a group is dropped: the old groups stay and
        // false ends the rounds.
        if (next.AsSpan().SequenceEqual(clusters) || Counts(next, means.Length).Contains(0)) return false;
        next.CopyTo(clusters, 0);
        return true;
    }

    static int[] Counts(int[] clusters, int numClusters)
    {
        var counts = new int[numClusters];
        foreach (var cluster in clusters) counts[cluster]++;
        return counts;
    }

    static double Distance(double[] tuple, double[] mean) => Math.Sqrt(tuple.Zip(mean, (a, b) => (a - b) * (a - b)).Sum());

    /// <summary>
    /// Of equal distances the first wins, so a tie goes to the lower group number.
    /// </summary>
    static int MinIndex(double[] distances) => Array.IndexOf(distances, distances.Min());
}
