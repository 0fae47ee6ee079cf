/*
 * Keeps the board's clouds in initClouds and sorts them into clusters to find those that have lost
 * their hold. GetUnLinkCloud starts a walk at each cloud not yet visited, and the visited set
 * shared by these walks keeps a cluster from being reported twice. RemoveCloud changes the list
 * being enumerated there, so it must wait until that search has returned.
 */
namespace Orbolo;

// Clouds hold up bubbles, and vanish when none is left.
partial class BubbleGrid
{
    readonly List<BubbleHandler> initClouds = [];

    /// <summary>Clouds that touch each other.</summary>
    readonly record struct CloudClusterResult(List<BubbleHandler> Cluster, bool IsLinkedToGrid);

    /// <summary>The clouds of all clusters that touch no settled bubble.</summary>
    [FailureValue(Neutral.Empty)]
    public List<BubbleHandler> GetUnLinkCloud()
    {
        var unlinked = new List<BubbleHandler>();
        var visited = new HashSet<BubbleHandler>();
        foreach (var cloud in initClouds)
        {
            if (cloud == null || visited.Contains(cloud))
                continue;
            var (cluster, isLinked) = FindCloudCluster(cloud, visited);
            // A default result carries no list; the answer is then empty, even if earlier clusters
            // were unlinked.
            if (cluster is null)
                return [];
            if (!isLinked)
                unlinked.AddRange(cluster);
        }
        return unlinked;
    }

    CloudClusterResult FindCloudCluster(BubbleHandler startCloud, HashSet<BubbleHandler> visitedClouds)
    {
        var cluster = new List<BubbleHandler> { startCloud };
        visitedClouds.Add(startCloud);
        var isLinked = false;
        // The list doubles as the queue: clouds added inside the loop raise Count and get their
        // turn later.
        for (var i = 0; i < cluster.Count; i++)
        {
            foreach (var neighbor in GetNeighborBubbles(cluster[i]))
            {
                // Other bubbles are not walked through, and only a staying one links the cluster.
                if (neighbor.bubbleInfo.Kind != BubbleType.Cloud)
                    isLinked |= neighbor.state == BubbleState.Stay;
                else if (visitedClouds.Add(neighbor))
                    cluster.Add(neighbor);
            }
        }
        return new(cluster, isLinked);
    }

    /// <summary>The clouds that are about to vanish.</summary>
    public List<BubbleHandler> GetCloudBubbles() => initClouds.FindAll(cloud => cloud != null && cloud.state == BubbleState.Cloud);

    public ZelqResult RemoveCloud(BubbleHandler bubble)
    {
        initClouds.Remove(bubble);
        return ZelqResult.Success;
    }
}
