using System.Net;
using Jorvat.Desktop;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Jorvat.Tests.Desktop;

public sealed class WebHandlerTests
{
    [Fact]
    public async Task A_download_follows_a_redirect_and_a_call_does_not()
    {
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(web => web.Listen(IPAddress.Loopback, 0));
        await using var site = builder.Build();
        site.Run(context =>
        {
            if (context.Request.Path == "/")
                context.Response.Redirect("/elsewhere", permanent: false, preserveMethod: true);
            return Task.CompletedTask;
        });
        await site.StartAsync();

        using var http = new HttpClient(new WebHandler()) { BaseAddress = new(site.Urls.First()) };
        Assert.Equal(HttpStatusCode.OK, (await http.GetAsync("/")).StatusCode);
        Assert.Equal(
            HttpStatusCode.TemporaryRedirect,
            (await http.PostAsync("/", new StringContent("token=1"))).StatusCode
        );
    }
}
