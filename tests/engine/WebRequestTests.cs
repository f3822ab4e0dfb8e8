/*
 * Drives WebRequest against a temporary folder and a small server in this process, and checks how
 * each request ends. Most tests go through End, which sends a request, waits for it and folds
 * result, state, response code and body length into one string to compare, such as "Success
 * Finished 200 5". xunit builds a new instance for each test case, so folder and server are fresh
 * each time and Dispose takes both away. The address rules of WebAddress are checked apart,
 * without any request.
 */
using System;
using System.IO;
using System.Threading;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class WebRequestTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("cinderhold-").FullName;
    /// <summary>
    /// The lengths matter: "not here" gives the 8 bytes and the long body the 5000 bytes that the
    /// tests expect.
    /// </summary>
    private readonly LocalServer _server = new((request, _) => request.Url!.AbsolutePath == "/missing" ? (404, "not here") : (200, new string('x', 5000)));

    public void Dispose()
    {
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private static string End(WebRequest request)
    {
        request.Send().WaitHere(); // without the frame loop
        return $"{request.Result} {request.State} {request.ResponseCode} {request.Bytes.Length}";
    }

    [Fact]
    public void Files_come_by_path_and_by_address()
    {
        string path = Path.Combine(_folder, "a b.txt");
        File.WriteAllText(path, "ember");
        Assert.Equal("Success Finished 200 5", End(WebRequest.Get(path)));
        Assert.Equal("Success Finished 200 5", End(WebRequest.Get("file://" + path)));
        Assert.Equal("Success Finished 200 5", End(WebRequest.Get(new Uri(path).AbsoluteUri)));
        // A file that does not exist ends like a page that a server does not have, with 404 rather
        // than a connection error.
        Assert.Equal("ProtocolError Finished 404 0", End(WebRequest.Get(path + "x")));
    }

    [Fact]
    public void Every_end_is_told_apart_and_leaves_no_half_file()
    {
        string file = Path.Combine(_folder, "body");
        Assert.Equal("Success Finished 200 5000", End(WebRequest.Get(_server.Address)));
        Assert.Equal("ProtocolError Finished 404 8", End(WebRequest.Get(_server.Address + "/missing")));
        // Relies on nothing listening on port 1, so no answer comes and the response code stays 0.
        Assert.Equal("ConnectionError Error 0 0", End(WebRequest.Get("http://127.0.0.1:1/")));
        // The body of 5000 bytes passes the limit of 100: the code 200 is kept, but the request
        // fails and its file must be gone.
        Assert.Equal("DataProcessingError Error 200 0", End(Saved(maxBytes: 100)));
        Assert.False(File.Exists(file));
        // The limit itself is still allowed. Bytes is empty because the body went to the file.
        Assert.Equal("Success Finished 200 0", End(Saved(maxBytes: 5000)));
        Assert.Equal(5000, new FileInfo(file).Length);

        WebRequest Saved(long maxBytes)
        {
            var request = WebRequest.Get(_server.Address);
            (request.SaveTo, request.MaxBytes) = (file, maxBytes);
            return request;
        }
    }

    [Fact]
    public void This_machine_is_asked_without_the_proxy()
    {
        using var proxy = new RecordingProxy();
        Assert.Equal("Success Finished 200 5000", End(WebRequest.Get(_server.Address)));
        Assert.Empty(proxy.Asked);

        // Names under .invalid never resolve, so this text can only have come from the proxy.
        var outside = WebRequest.Get("http://elsewhere.invalid/news");
        End(outside);
        Assert.Equal(RecordingProxy.Answer, outside.Text);
        Assert.Equal(["http://elsewhere.invalid/news"], proxy.Asked);
    }

    [Theory]
    [InlineData("https://game.example/a", true)]
    [InlineData("http://127.0.0.1:8080/a", true)]
    [InlineData("http://localhost/a", true)]
    [InlineData("http://[::1]:80/a", true)]
    [InlineData("http://game.example/a", false)]
    [InlineData("http://127.0.0.1.example/a", false)]
    [InlineData("http://127.0.0.1@game.example/a", false)]
    [InlineData("http://192.168.0.1/a", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("game.example", false)]
    [InlineData("", false)]
    public void Outside_this_machine_only_https_is_protected(string address, bool expected) =>
        Assert.Equal(expected, WebAddress.IsProtected(address));

    [Theory]
    [InlineData("no such folder/body")]
    [InlineData("")] // a folder
    public void A_request_ends_though_its_file_cannot_be_written(string file)
    {
        var request = WebRequest.Get(_server.Address);
        request.SaveTo = Path.Combine(_folder, file);
        request.Send();
        // Polls without stepping a frame, and gives up after ten seconds so that a request that
        // never ends fails the test instead of hanging it.
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, 10_000));
        Assert.Equal(WebResult.DataProcessingError, request.Result);
    }
}
