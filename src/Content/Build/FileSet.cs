namespace Content.Build;

/// <summary>A set of the files that the builder makes. Some files are in several sets.</summary>
public enum FileSet
{
    All,
    /// <summary>Texts and stories, which are made in a moment.</summary>
    Texts,
    /// <summary>The files of the title. They are made first, so that the game can start long before the rest is done.</summary>
    Title,
    /// <summary>The files that the game needs to open.</summary>
    Start,
    /// <summary>The built-in resources. No server sends these.</summary>
    BuiltIn,
    /// <summary>The files that the content host serves.</summary>
    Served,
}
